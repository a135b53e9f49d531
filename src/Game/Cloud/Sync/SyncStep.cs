namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>The steps that end a sync, in their order.</summary>
public enum SyncStep
{
    /// <summary>Only after a switch of player: what ran for the former one ends.</summary>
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
