using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Store.Goods;

/// <summary>A product that is sold for money.</summary>
/// <param name="Id">Its number in the catalogue.</param>
/// <param name="Sku">Its name to the store.</param>
/// <param name="InAppDescription">Its name in the records.</param>
/// <param name="Price">As the player sees it.</param>
/// <param name="BasePrice">In dollars.</param>
public sealed partial record SkuData(int Id, string Sku, string InAppDescription, string Price, decimal BasePrice)
{
    public string CurrencyCode { get; init; } = "USD";

    public bool IsConsumable { get; init; } = true;

    /// <summary>In percent.</summary>
    public int Discount { get; init; }

    /// <summary>The price before the discount.</summary>
    public string ActualPrice { get; init; } = "";

    public IReadOnlyList<PurchaseRewards> PurchaseRewardsData { get; init; } = [];

    /// <summary>What the player sees is what counts, and the old price follows from the discount.</summary>
    public bool DoPricesAgree => Price == FormattableString.Invariant($"${BasePrice}")
        && ActualPrice == RemoveCurrenncySymbol(Price, Discount);

    /// <summary>Only the first line of coins counts.</summary>
    public int Coins => PurchaseRewardsData.FirstOrDefault(line => line.IsCoins).RewardValue;

    /// <summary>What it holds beside its coins.</summary>
    public IReadOnlyList<PurchaseRewards> Extras =>
        [.. PurchaseRewardsData.Where(line => line.RewardValue > 0 && (line.IsLives || line.PowerId is not null))];

    public SkuKind Kind => Has("spuseroffer") ? SkuKind.DynamicOffer
        : Has("specialoffer") ? SkuKind.SuperSale
        : Has("startupoffer") ? SkuKind.StarterOffer
        : Has("salecoins") || Has("salebundle") ? SkuKind.ThemeSale
        : SkuKind.CoinPack;

    public PurchaseType Type => Has("bundl") ? PurchaseType.Bundle : PurchaseType.Coins;

    /// <summary>
    /// The price before a discount, in the same form. Nothing is ever given away: from 100 on it stays.
    /// </summary>
    public static string RemoveCurrenncySymbol(string price, int discount) => Amount().Replace(price, amount =>
        discount < 100 && decimal.TryParse(amount.Value, CultureInfo.InvariantCulture, out var value)
            ? (value * 100 / (100m - discount)).ToString("#,##0.00", CultureInfo.InvariantCulture)
            : amount.Value);

    internal static SkuData Read(XElement row) => new(
        row.Whole("id"),
        row.Text("sku"),
        row.Text("description"),
        row.Text("price"),
        decimal.TryParse(row.Text("baseprice"), CultureInfo.InvariantCulture, out var dollars) ? dollars : 0)
    {
        CurrencyCode = row.Text("currancyCode"),
        IsConsumable = row.Whole("iscosumable") == 1,
        Discount = row.Whole("discount"),
        ActualPrice = "$" + row.Text("actualprice"),
        PurchaseRewardsData = PurchaseRewards.Read(row),
    };

    [GeneratedRegex("[0-9][0-9.,]*")]
    private static partial Regex Amount();

    private bool Has(string word) => Sku.Contains(word, StringComparison.Ordinal);
}
