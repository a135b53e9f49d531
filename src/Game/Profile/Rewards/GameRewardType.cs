namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>
/// What a reward gives. Tables and files name a kind by its number or its name; up to <see cref="Bomb"/> the number is
/// the booster's id. The last two kinds have two names each, and are only counted.
/// </summary>
public enum GameRewardType
{
    Hammer = 1,
    HorizontalStripe = 2,
    Shuffle = 3,
    VerticalStripe = 4,
    Swap = 5,
    MovesPlus = 6,
    Rainbow = 7,
    Bomb = 8,
    InfiniteLife = 9,
    Coin = 10,
    Horizontal_Stripe = 11,
    Vertical_Stripe = 12,
    Rocket = Horizontal_Stripe,
    OnFire = Vertical_Stripe,
}
