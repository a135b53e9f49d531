using System.Xml;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>An offer as the operators have written it.</summary>
/// <param name="Title">In English.</param>
/// <param name="DynamoDBName">Its name in the statistics.</param>
/// <param name="Products">Its one or two products, with its goods; a bundle stands first.</param>
/// <param name="CountdownTime">For how long it is announced.</param>
/// <param name="OfferTime">For how long it runs after that.</param>
public sealed record DynamicOfferDetails(
    string Title, string DynamoDBName, IReadOnlyList<SkuData> Products, TimeSpan CountdownTime, TimeSpan OfferTime)
{
    private const float MostHours = 24 * 365;

    private static readonly (string Attribute, int PowerId)[] Powers =
    [
        ("VerticalStripe", 4), ("HammerPower", 1), ("ExtraMoves", 6), ("BombPower", 8), ("RainbowPower", 7),
        ("ShufflePower", 3), ("HorizontalStripe", 2), ("InfiniteLife", 20),
    ];

    /// <summary>Reads its row, and puts its goods into the catalogue.</summary>
    internal static DynamicOfferDetails Read(Row row) => new(
        row.Text("Title"),
        string.Concat(row.Text("DynamoDBName").Where(XmlConvert.IsXmlChar)),
        [.. row.Text("Sku").Split(',').Select(sku => Rewrite(sku, row)).OfType<SkuData>()
            .Take(row.Text("Type") == "Both" ? 2 : 1)],
        Hours(row, "CountdownHours"),
        Hours(row, "Hours"));

    private static TimeSpan Hours(Row row, string name) =>
        TimeSpan.FromHours(Math.Clamp(row.Float(name), 0, MostHours));

    private static SkuData? Rewrite(string sku, Row row)
    {
        var isBundle = GoodsCatalogue.GetSkuDataForKey(sku)?.Type == PurchaseType.Bundle;
        PurchaseRewards[] goods =
        [
            new(PurchaseRewards.Coins, row.Int(isBundle ? "BundleCoins" : "Coins")),
            .. Powers.Where(_ => isBundle)
                .Select(power => PurchaseRewards.Power(power.PowerId, row.Int(power.Attribute))),
        ];
        return GoodsCatalogue.Rewrite(
            sku, Array.FindAll(goods, line => line.RewardValue > 0),
            row.Int(isBundle ? "DiscountValue" : "CoinsDiscountValue"));
    }
}
