using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>What the game knows of a kind of reward.</summary>
/// <param name="Picture">Shows it in every window.</param>
/// <param name="Pay">Gives the player so many; none: it is for a board alone.</param>
public sealed record RewardKind(string Picture, Action<int>? Pay = null)
{
    private const string Path = "icons/reward-";

#pragma warning disable CS8524 // a kind without its line is an error: only numbers that are none are left out
    public static RewardKind Of(GameRewardType type) => type switch
    {
        GameRewardType.Hammer => Power(type, "hammer"),
        GameRewardType.HorizontalStripe => Power(type, "row-rocket"),
        GameRewardType.Shuffle => Power(type, "shuffle"),
        GameRewardType.VerticalStripe => Power(type, "column-rocket"),
        GameRewardType.Swap => Power(type, "swap"),
        GameRewardType.MovesPlus => Power(type, "moves"),
        GameRewardType.Rainbow => Power(type, "rainbow"),
        GameRewardType.Bomb => Power(type, "bomb"),
        GameRewardType.InfiniteLife => new(
            Path + "lives", static hours => LifeController.Instance.StartInfiniteTimer(hours * 3600.0)),
        GameRewardType.Coin => new(
            Path + "coins", static count => UserProfile.AddCoins(count, shouldUpdateAWS: true, CoinType.Free)),
        GameRewardType.Rocket => new(Path + "row-rocket"),
        GameRewardType.OnFire => new(Path + "column-rocket"),
    };
#pragma warning restore CS8524

    private static RewardKind Power(GameRewardType type, string picture) => new(Path + picture, count =>
    {
        UserProfile.AddPowers((int)type, count);
        UserProfile.UpdateFreePowersInLevel(count, alsoInEvents: true);
    });
}
