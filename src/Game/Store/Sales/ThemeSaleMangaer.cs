using System.Globalization;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>
/// The sale that goes with a special event: a coin pack and a bundle at the first price above the most that the player
/// ever paid, five purchases an event.
/// </summary>
public sealed class ThemeSaleMangaer : Singleton<ThemeSaleMangaer>
{
    public const int TotalRequiredSalesCount = 5;

    private const int LastNonPayingSkuId = 23;

    private static readonly OwnPreference<double> HighestPay = new("HighestPayAmount", 0);
    private static readonly Preference<int> TotalDisplaySessionCount = new("TotalDisplaySessionCount", 1);

    private static readonly string[] RowCounters =
    [
        "SaleButtonClicked", "PurchasedUsersFromButton", "CoinsPurchasedFromButton", "BundlesPurchasedFromButton",
        "PopupViewed", "PurchasedUsersFromPopup", "CoinsPurchasedFromPopup", "BundlesPurchasedFromPopup",
    ];

    private OwnPreference<int>? _purchases;

    /// <summary>Popups that the shop has opened by itself in this play session.</summary>
    public int DisplaySessioncount { get; set; }

    public bool IsPayingUser => HighestPay.Value > 0 || UserProfile.PurchaseDetails.Count > 0;

    public bool IsPopupDue => CheckIfThemeSaleAvailable() && DisplaySessioncount < TotalDisplaySessionCount.Value;

    private OwnPreference<int> Purchases => _purchases ??= new($"ThemeSpecialSale_{Constants.CurrentSpecialEvent}", 0);

    /// <summary>The key of the statistics' row for players who are offered this product.</summary>
    public static string BandOf(SkuData product) => product.Id <= LastNonPayingSkuId
        ? "Non_Paying"
        : "Paying_" + product.BasePrice.ToString(CultureInfo.InvariantCulture).Replace('.', '_');

    public bool CheckIfThemeSaleAvailable() =>
        UserProfile.SpecialEventAvailable && Gateway.HasStore && TunedValues.EnableThemeSale.Value == 1
        && Constants.IsAgeAbove13 && Purchases.Value < TotalRequiredSalesCount;

    /// <summary>The coin pack and the bundle for this player.</summary>
    public IReadOnlyList<SkuData> GetNextHighestSku()
    {
        var packs = GoodsCatalogue.Of(SkuKind.ThemeSale).Where(pack => pack.Id > LastNonPayingSkuId == IsPayingUser)
            .ToList();
        if (!IsPayingUser)
            return packs;
        return packs.Find(pack => pack.BasePrice > (decimal)HighestPay.Value) is { } next
            ? packs.FindAll(pack => pack.BasePrice == next.BasePrice)
            : [.. packs.OrderByDescending(pack => pack.BasePrice).Take(2)];
    }

    internal static void SetHighestPurchasedSkuPrice() => HighestPay.Value = UserProfile.PurchaseDetails
        .Select(record => (double)(GoodsCatalogue.GetSkuDataForKey(record.Sku)?.BasePrice ?? 0))
        .Append(HighestPay.Value).Max();

    internal void UpdateSalePurchaseCount() => Purchases.Value++;

    internal static void CheckThemeSaleConditionsTable(string band)
    {
        if (!Counters.IsCounted(band).Value)
            Counters.CountPlayer(Tables.ThemeSales, band, RowCounters, first: 1);
    }

    /// <summary>Counts a showing that has ended, and what was bought in it.</summary>
    internal static void UpdateThemeSaleConditionalUsersData(string band, PurchaseType type, bool isFromPopup)
    {
        var from = isFromPopup ? "Popup" : "Button";
        List<string> counters = [isFromPopup ? "PopupViewed" : "SaleButtonClicked"];
        if (type != PurchaseType.None)
            counters.AddRange($"PurchasedUsersFrom{from}", Counters.Of(type, from));
        Counters.Raise(Tables.ThemeSales, band, counters);
        if (type != PurchaseType.None && isFromPopup)
            Counters.Raise(Tables.ThemeSales, band, UserProfile.PlatForm);
    }
}
