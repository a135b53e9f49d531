using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>
/// An offered product among other things: its picture on the left, its goods and prices on the right.
/// </summary>
public sealed class OfferCard : UiImage
{
    public const float Height = 300;

    private const float PictureWidth = 226;

    /// <param name="parent">What it stands on.</param>
    /// <param name="product">What is offered.</param>
    /// <param name="width">At least <see cref="Panel.ContentWidth"/>.</param>
    /// <param name="buy">What its button does.</param>
    /// <param name="title">Stands on a flag; empty: no flag.</param>
    /// <param name="left">Tells the time that is left; none: no clock.</param>
    public OfferCard(
        GameObject parent, SkuData product, float width, Action buy, string title = "", Func<TimeSpan>? left = null)
        : base(parent, "shop/card-offer")
    {
        Size = new(width, Height);
        const float PictureX = PictureWidth / 2 + 10;
        new GoodsPicture(this, product, PictureWidth).Place(At.Left, PictureX, left is null ? -4 : 14);
        new Seal(this, product.Discount, 96).Place(At.TopLeft, 44, -44);
        if (left is not null)
            TimePlate.OnOffer(this, left).Place(At.BottomLeft, PictureX + 6, 54);

        var room = width - PictureWidth - 28;
        var right = new UiRect(this, "Goods") { Size = new(room, Height) }.From(At.Right).Place(At.Right, -18);
        if (title.Length > 0)
            new CardFlag(right, title, room).Place(At.Top, 0, -4);
        if (product.Extras.Count > 0)
        {
            new Label(right, GoodsTexts.Coins(product), Ink.Count with { Size = 40 }, new(room, 50))
                .Place(At.Top, 0, -52).IsOn = product.Coins > 0;
            new GoodsGrid(right, product.Extras, new(room, 120)).Place(At.Top, 0, -136);
        }
        else
        {
            new Label(right, Numbers.Wide(product.Coins), Ink.BigNumber, new(room, 104)).Place(At.Top, 0, -96);
            new Label(right, Texts.Get("txt_coins"), Ink.Heading, new(room, 48)).Place(At.Top, 0, -162);
        }

        Button = new PriceButton(new UiRect(right, "Hop").Place(At.BottomRight, -82, 60), product, new(160, 76), buy);
        new OldPrice(right, product, 27).Place(At.BottomLeft, (room - 166) / 2, 62);
    }

    public PriceButton Button { get; }
}
