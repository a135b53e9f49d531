using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>
/// An offered product among other things: its picture, and beside it, or below it on a high card, its goods and prices.
/// </summary>
public sealed class OfferCard : UiImage
{
    /// <summary>The height of one whose picture stands beside the goods.</summary>
    public const float Height = 300;

    /// <param name="parent">What it stands on.</param>
    /// <param name="product">What is offered.</param>
    /// <param name="size">At least <see cref="Panel.ContentWidth"/> wide, or higher than wide.</param>
    /// <param name="buy">What its button does.</param>
    /// <param name="title">Stands on a flag; empty: no flag.</param>
    /// <param name="left">Tells the time that is left; none: no clock.</param>
    public OfferCard(
        GameObject parent, SkuData product, Vector2 size, Action buy, string title = "", Func<TimeSpan>? left = null)
        : base(parent, "shop/card-offer")
    {
        Size = size;
        var isHigh = size.Y > size.X;
        var hasExtras = product.Extras.Count > 0;
        var picture = (isHigh, hasExtras) switch
        {
            (true, true) => new Vector2(240, 211),
            (true, false) => new(309, 270),
            (false, true) => new(210, 185),
            (false, false) => new(254, 224),
        };
        var about = new UiRect(this, "Goods")
        {
            Size = isHigh ? size - new Vector2(28, picture.Y + 50) : new(size.X - picture.X - 34, size.Y - 26),
        };
        about.From(At.BottomRight).Place(At.BottomRight, -14);
        var middle = isHigh
            ? new Vector2(size.X / 2, -24 - picture.Y / 2)
            : new(picture.X / 2 + 10, left is null ? -148 : -136);
        new GoodsPicture(this, product, picture).Place(At.TopLeft, middle.X, middle.Y);
        new Seal(this, product.Discount, 96).Place(At.TopLeft, 44, -44);
        if (left is not null)
        {
            TimePlate.OnOffer(this, left)
                .Place(At.TopLeft, middle.X + 6, isHigh ? middle.Y - picture.Y / 2 + 2 : 34 - size.Y);
        }

        if (title.Length > 0)
        {
            new CardFlag(this, title, MathF.Min(270, about.Size.X))
                .Place(At.TopRight, -14 - about.Size.X / 2, -4);
        }

        AddGoods(about, product);

        // the old price stands before the new one, or above it where the picture leaves no room
        var old = new OldPrice(about, product, 27);
        var isInLine = old.IsOn && (isHigh || hasExtras);
        old.Place(At.Bottom, isInLine ? -85 : 0, isInLine ? 58 : 114);
        Button = new PriceButton(
            new UiRect(about, "Hop").Place(At.Bottom, isInLine ? about.Size.X / 2 - 85 : 0, 56),
            product, isInLine ? new(170, 78) : new(200, hasExtras ? 78 : 84), buy);
    }

    public PriceButton Button { get; }

    private static void AddGoods(UiRect about, SkuData product)
    {
        var width = about.Size.X;
        if (product.Extras.Count == 0)
        {
            new Label(about, Numbers.Wide(product.Coins), Ink.BigNumber, new(width, 104)).Place(At.Top, 0, -48);
            new Label(about, Texts.Get("txt_coins"), Ink.Heading, new(width, 44)).Place(At.Top, 0, -112);
            return;
        }

        new Label(about, GoodsTexts.Coins(product), Ink.Count with { Size = 40 }, new(width, 46))
            .Place(At.Top, 0, -24).IsOn = product.Coins > 0;
        new GoodsGrid(about, product.Extras, new(width, about.Size.Y - 146)).From(At.Top).Place(At.Top, 0, -48);
    }
}
