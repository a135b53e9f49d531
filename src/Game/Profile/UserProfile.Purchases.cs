using Marrowbloom.Game.Profile.Purchases;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Profile;

/// <summary>The records of purchases, and the visits to the shop between them.</summary>
public sealed partial class UserProfile
{
    private PurchaseStore _purchases = null!;
    private string _payingUserType = "Normal";
    private bool _isDeductCoinInInApp;

    /// <summary>The live records of all purchases on this device and of the accounts that it has joined.</summary>
    public static IReadOnlyList<UserPurchaseDetails> PurchaseDetails => Instance._purchases.Records;

    /// <summary>"NonPayer", "BabyFish", "Frequent", "Whale" or "Both", as the store has judged last.</summary>
    public static string PayingUserType { get => Instance._payingUserType; set => Instance._payingUserType = value; }

    /// <summary>The next coins that are deducted are bought ones that go back, and don't count as spent.</summary>
    public static bool IsDeductCoinInInApp
    {
        get => Instance._isDeductCoinInInApp;
        set => Instance._isDeductCoinInInApp = value;
    }

    /// <summary>Lost tries at the newest level.</summary>
    public static int LastLevelRetry => GetLevelData(LastUnlokedLevel)?.TotalLevelRetry ?? 0;

    public static void UpdateTotalInAppCount()
    {
        ProfilePreferences.TotalInAppCount.Value++;
        ChangeLastLevel(level => level.PurchaseCount++);
    }

    /// <summary>The visits that the main map's records have counted.</summary>
    public static int GetShopOpenCount() => LevelDetails.Total(level => level.ShopOpenCount);

    public static void CreatePurchaseDetailsNode(UserPurchaseDetails record) => Instance._purchases.Add(record);

    /// <summary>Adds a purchase that the cloud knows of, unless the device knows it too.</summary>
    public static void AddOldPurchaseDeteilsInXML(UserPurchaseDetails record)
    {
        // order ids can repeat across devices, receipts can't
        if (PurchaseDetails.Any(known => known.PurchaseToken == record.PurchaseToken
            && (record.PurchaseToken.Length > 0 || known.Order_Id == record.Order_Id)))
            return;
        Instance._purchases.Add(record with { Unique_Id = UniqueId, TotalCoin = CoinBalance });
    }

    /// <summary>Stores what was changed in one of the <see cref="PurchaseDetails"/>.</summary>
    public static void UpdatePurchaseDetailsNode(UserPurchaseDetails record) => Instance._purchases.Store(record);

    public static void UpdateShopOpenCount()
    {
        ProfilePreferences.ShopOpenCount.Value++;
        ProfilePreferences.ShopCountBeforePurchase.Value++;
        ChangeLastLevel(level => level.ShopOpenCount++);
    }

    /// <summary>Undoes a <see cref="DeductCoins"/>, with all that it has counted.</summary>
    public static void RefundCoins(int coins)
    {
        Instance._coins.SetBalance(CoinBalance.Plus(coins));
        CountSpent(-coins);
        UpdateCoinBalance();
    }

    private static void CountSpent(int coins)
    {
        SpentCoin = SpentCoin.Plus(coins);
        ChangeLevel(CurrentLevel, level => level.TotalSpentCoin = level.TotalSpentCoin.Plus(coins));
        SessionManager.Instance.UpdateTotalSpentCoins(coins);
    }

    private void LoadPurchaseDetails()
    {
        _purchases = new PurchaseStore();
        // what was bought on other devices has no record here
        _coins.SetPurchased(Math.Max(_coins.Purchased, PurchaseDetails.Total(record => record.PurchasedCoins)));
    }
}
