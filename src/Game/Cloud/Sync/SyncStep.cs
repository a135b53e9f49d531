namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>The steps that end a sync, in their order.</summary>
public enum SyncStep
{
    /// <summary>Only after a switch of player: what the new one has begun on this computer goes on.</summary>
    UserChanged,

    Signs,

    /// <summary>What follows from the last unlocked level.</summary>
    Progress,

    NewLevels,

    /// <summary>Only for a player who has bought something.</summary>
    PurchaseHistory,

    UserId,
    Tournaments,

    /// <summary>Only when the row's CoinsToAdd were paid and are still in it.</summary>
    ExtraCoins,

    SpotAdBanners,
    OfferBanners,
    PendingPurchases,

    /// <summary>Only when the row is behind the device.</summary>
    ProfileRow,

    LeaderBoard,
}
