using System.Globalization;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Purchases;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Purchases;

/// <summary>All that a paid purchase changes in the profile. It runs inside one grant.</summary>
public static class PurchaseGrant
{
    /// <summary>When the player bought last, in local time: adverts pause after a purchase.</summary>
    public static readonly Preference<string> InAppPurchasedDay = new("InAppPurchasedDay", "");

    private const decimal BigPurchase = 9.99m;

    private static readonly decimal[] Tiers = [99.99m, 49.99m, 19.99m, 9.99m, 4.99m, 0.99m];

    /// <summary>Judges what kind of payer the player is.</summary>
    public static void ReadPurchaseDetails()
    {
        var records = UserProfile.PurchaseDetails;
        var isBig = records.Sum(record => GoodsCatalogue.GetSkuDataForKey(record.Sku)?.BasePrice ?? 0) >= BigPurchase;
        UserProfile.PayingUserType = records.Count switch
        {
            0 => "NonPayer",
            <= 2 => isBig ? "Whale" : "BabyFish",
            _ => isBig ? "Both" : "Frequent",
        };
    }

    internal static void UpdateInappInAWS(SkuData product, Receipt receipt, string eventName)
    {
        var orderId = $"{UserProfile.GetShortUniqueId()}_{StoredText.Of(ProfilePreferences.TotalInAppCount.Value)}";
        UserProfile.AddCoins(product.Coins, shouldUpdateAWS: false, CoinType.Purchased);
        foreach (var line in product.Extras)
            line.Give();
        UserProfile.TotalSpentAmount += (float)product.BasePrice;
        SessionManager.Instance.UpdateSpentAmount((float)product.BasePrice);
        SessionManager.Instance.UpdatePurchaseCount();
        UserProfile.UpdateTotalInAppCount();
        UserProfile.CreatePurchaseDetailsNode(Record(product) with
        {
            Order_Id = orderId,
            PurchaseToken = receipt.OrderId,
            EventName = eventName,
        });
        InAppPurchasedDay.Value = StoredText.Of(GameHost.Current.Clock.Local);
        ReadPurchaseDetails();

        // the cloud must not hear of coins that a kill could still take back: they would be granted on top of its own
        GameHost.Current.Files.WhenSaved(() =>
        {
            UpdatePurchaseStatus(product);
            PurchaseRows.SendStatusToServer();
        });
    }

    private static UserPurchaseDetails Record(SkuData product) => new()
    {
        Sku = product.Sku,
        Price = product.Price,
        Baseprice = product.BasePrice.ToString(CultureInfo.InvariantCulture),
        CurrancyCode = InAppDataManager.CurrancyCode,
        Unique_Id = UserProfile.UniqueId,
        InAppType = product.InAppDescription,
        PurchaseDate = CloudCall.Now,
        PurchasedCoins = product.Coins,
        TotalCoin = UserProfile.CoinBalance,
        LastUnlockedLevel = UserProfile.LastUnlokedLevel,
        LevelRetry = UserProfile.LastLevelRetry,
        FBLogin = UserProfile.FacebookId.Length > 0,
        SessionCount = SessionManager.Instance.SessionCount,
        ShopOpenCount = UserProfile.GetShopOpenCount(),
        PlayingDay = UserProfile.GetPlayingDay(),
        Plateform = UserProfile.PlatForm,
    };

    private static void UpdatePurchaseStatus(SkuData product)
    {
        var count = ProfilePreferences.TotalInAppCount.Value;
        AppEvents.LogInAppEvents(product.BasePrice, InAppDataManager.CurrancyCode, new Row
        {
            ["ProductSku"] = product.Sku,
            ["InAppCount"] = count,
            ["UserType"] = count < 2 ? "NonPaying" : "Paying",
            ["UniqueId"] = UserProfile.UniqueId,
            ["CampaignSource"] = CampaignManager.Instance.CampaignSource,
        });
        if (Array.Find(Tiers, tier => product.BasePrice >= tier) is > 0 and var reached)
            AppEvents.LogAchievedInAppEvent(reached.ToString(CultureInfo.InvariantCulture).Replace('.', '_'));
    }
}
