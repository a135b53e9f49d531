using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Purchases;

/// <summary>
/// One purchase with money, and where the player stood at the time. The cloud keeps a row of the same.
/// </summary>
public sealed record UserPurchaseDetails : IStoredRecord<UserPurchaseDetails>
{
    /// <summary>Its number in the file, from 1.</summary>
    public int Id { get; set; }

    public string Sku { get; set; } = "";

    /// <summary>As the player saw it, with the sign of the currency.</summary>
    public string Price { get; set; } = "";

    /// <summary>In dollars.</summary>
    public string Baseprice { get; set; } = "";

    public string CurrancyCode { get; set; } = "";

    /// <summary>The player's short id, "_" and the number of purchases before this one.</summary>
    public string Order_Id { get; set; } = "";

    /// <summary>The id of the store's receipt.</summary>
    public string PurchaseToken { get; set; } = "";

    public string Unique_Id { get; set; } = "";

    /// <summary>The product's description.</summary>
    public string InAppType { get; set; } = "";

    public string PurchaseDate { get; set; } = "";

    public int PurchasedCoins { get; set; }

    /// <summary>The balance, with these coins.</summary>
    public int TotalCoin { get; set; }

    public int LastUnlockedLevel { get; set; }

    public int LevelRetry { get; set; }

    public bool FBLogin { get; set; }

    public int SessionCount { get; set; }

    public int ShopOpenCount { get; set; }

    public int PlayingDay { get; set; }

    public int Verified { get; set; }

    /// <summary>1 once the cloud has the purchase.</summary>
    public int ProcessComplete { get; set; }

    public string Plateform { get; set; } = "";

    /// <summary>The event that ran at the time.</summary>
    public string EventName { get; set; } = "";

    public UserPurchaseDetails Copy() => this with { };

    public bool IsSameAs(UserPurchaseDetails other) => Id == other.Id;
}
