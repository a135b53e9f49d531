namespace Marrowbloom.Game.Profile.Wallet;

public enum CoinType
{
    /// <summary>A gift or a reward.</summary>
    Free,

    /// <summary>Bought, or given back after a purchase.</summary>
    Purchased,
}
