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
    /// <summary>The product of the purchase that was begun last.</summary>
    private static readonly Preference<string> ProductId = new("ProductId", "");

    /// <summary>The <see cref="Preferences.Drawer"/> of who has pressed Buy; none: it is not known.</summary>
    public string? Drawer { get; private init; }

    /// <summary>The last order of this product; without one, the product as the catalogue has it.</summary>
    public static Order Of(SkuData product)
    {
        if (!Saved(product).IsSet)
            return new(product);
        var order = XElement.Parse(Saved(product).Value);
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
        Saved(Product).Value = order.ToString(SaveOptions.DisableFormatting);
        ProductId.Value = Product.Sku;
    }

    private static Preference<string> Saved(SkuData product) => new($"Order_{product.Sku}", "");
}
