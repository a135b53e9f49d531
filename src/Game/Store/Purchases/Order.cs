using System.Xml.Linq;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Purchases;

/// <summary>
/// What the player saw when they pressed Buy. It is saved before the store is asked: an offer's goods are in memory
/// only, and the receipt, which names no more than the product, may come in a later run.
/// </summary>
public sealed record Order(SkuData Product, OfferShowing? Showing = null)
{
    // how many orders of its player no payment has answered yet
    private const string Unpaid = "unpaid";

    /// <summary>The product of the purchase that was begun last.</summary>
    private static readonly Preference<string> ProductId = new("ProductId", "");

    /// <summary>The <see cref="Preferences.Drawer"/> of who has pressed Buy; none: it is not known.</summary>
    public string? Drawer { get; private init; }

    /// <summary>
    /// What a payment for this product answers: an order that still waits for one, first the present player's. Without
    /// any the last order counts, and without that the product as the catalogue has it.
    /// </summary>
    public static Order Of(SkuData product)
    {
        if (Stored(product).MaxBy(order => (order.Whole(Unpaid) > 0, IsOwn(order))) is not { } order)
            return new(product);
        var showing = order.Element("offer") is { } offer
            ? new OfferShowing(
                offer.Text("date"), offer.Text("name"), (OfferPurchasedFrom)offer.Whole("screen"),
                offer.Whole("clicked") == 1)
            : null;
        return new(product with { PurchaseRewardsData = PurchaseRewards.Read(order) }, showing)
        {
            Drawer = (string?)order.Attribute("drawer"),
        };
    }

    public void Save()
    {
        var order = new XElement(
            "order",
            new XAttribute("drawer", GameHost.Current.Preferences.Drawer),
            Product.PurchaseRewardsData.Select(line => line.ToXml()));
        if (Showing is { } showing)
            order.Add(new XElement(
                "offer",
                new XAttribute("date", showing.OfferDate),
                new XAttribute("name", showing.OfferName),
                new XAttribute("screen", (int)showing.Screen),
                new XAttribute("clicked", showing.IsPopupClicked ? 1 : 0)));
        Store(order, change: 1);
        ProductId.Value = Product.Sku;
    }

    /// <summary>One order of the present player's was paid, or they have called it off.</summary>
    public void Close()
    {
        if (Stored(Product).Find(IsOwn) is { } order)
            Store(order, change: -1);
    }

    private static bool IsOwn(XElement order) =>
        (string?)order.Attribute("drawer") is not { } drawer || drawer == GameHost.Current.Preferences.Drawer;

    // the last one of each player; a former version kept only one
    private static List<XElement> Stored(SkuData product) =>
        Saved(product).IsSet ? [.. XElement.Parse(Saved(product).Value).DescendantsAndSelf("order")] : [];

    private void Store(XElement order, int change)
    {
        var orders = Stored(Product);
        order.SetAttributeValue(Unpaid, Math.Max(0, (orders.Find(IsOwn)?.Whole(Unpaid) ?? 0) + change));
        orders.RemoveAll(IsOwn);
        Saved(Product).Value = new XElement("orders", orders, order).ToString(SaveOptions.DisableFormatting);
    }

    private static Preference<string> Saved(SkuData product) => new($"Order_{product.Sku}", "");
}
