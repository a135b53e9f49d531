using System.Xml.Linq;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Store.Goods;

/// <summary>All that is sold, read from content/config/DataFiles when it is first asked for.</summary>
public sealed class GoodsCatalogue : Singleton<GoodsCatalogue>
{
    private List<SkuData>? _products;
    private List<CoinData>? _golds;

    public static IReadOnlyList<SkuData> InAppData => Products;

    public static IReadOnlyList<CoinData> GoldsData => Instance._golds ??= Read("GoldsData", CoinData.Read);

    private static List<SkuData> Products => Instance._products ??= Read("InAppData", SkuData.Read);

    public static IEnumerable<SkuData> Of(SkuKind kind) => Products.Where(product => product.Kind == kind);

    public static SkuData? GetSkuDataForKey(string sku) => Products.Find(product => product.Sku == sku);

    /// <summary>The product that a record names. Old records have another first word; a doubt finds none.</summary>
    public static SkuData? GetSkuDataForDescriptions(string description)
    {
        if (Products.FindAll(product => product.InAppDescription == description) is [var named])
            return named;
        var rest = string.Join(' ', description.Split(' ').Skip(1)).Trim();
        return Products.FindAll(product => product.InAppDescription.Contains(rest, StringComparison.Ordinal))
            is [var like] ? like : null;
    }

    /// <summary>
    /// Gives a product the goods and the discount of a running offer. None: there is no such product.
    /// </summary>
    public static SkuData? Rewrite(string sku, IReadOnlyList<PurchaseRewards> goods, int discount)
    {
        var index = Products.FindIndex(product => product.Sku == sku);
        return index < 0 ? null : Products[index] = Products[index] with
        {
            PurchaseRewardsData = goods,
            Discount = discount,
            ActualPrice = SkuData.RemoveCurrenncySymbol(Products[index].Price, discount),
        };
    }

    /// <summary>What is wrong with the packaged files.</summary>
    /// <param name="needed">The products that windows and offers name.</param>
    public static IEnumerable<string> FindFaults(IEnumerable<string> needed) =>
    [
        .. needed.Distinct().Where(sku => GetSkuDataForKey(sku) is null).Select(sku => $"{sku} is missing"),
        .. Doubled(Products.Select(product => product.Sku)),
        .. Doubled(Products.Select(product => product.InAppDescription)),
        .. Products.Where(product => !product.DoPricesAgree)
            .Select(product => $"{product.Sku} has a price, baseprice, discount and actualprice that don't agree"),
        .. Doubled(GoldsData.Select(pack => pack.Sku)),
        .. GoldsData.Where(pack => pack.PurchaseRewardsData.Any(line => line.IsCoins))
            .Select(pack => $"{pack.Sku} is sold for coins and holds coins"),
    ];

    private static IEnumerable<string> Doubled(IEnumerable<string> names) =>
        names.CountBy(name => name).Where(name => name.Value > 1).Select(name => $"{name.Key} stands twice");

    private static List<T> Read<T>(string file, Func<XElement, T> read) =>
        Instance.Host.Assets.Text($"config/DataFiles/{file}") is { } text
            ? [.. XElement.Parse(text).Descendants("skudetail").Select(read)]
            : [];
}
