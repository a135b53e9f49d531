using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>
/// A pack on the shelf. Most of it is for the goods; number and price stand below them, or beside them on a low card.
/// </summary>
internal sealed class PackCard : UiImage
{
    private const float ButtonHeight = 74;

    /// <param name="parent">What it stands on.</param>
    /// <param name="size">Decides where the price stands.</param>
    /// <param name="number">How much it is; empty: the goods tell.</param>
    /// <param name="makeButton">Makes the button that buys it, in a place that hops and with a size.</param>
    /// <param name="flag">Stands across its top; empty: no flag.</param>
    public PackCard(
        GameObject parent, Vector2 size, string number, Func<UiRect, Vector2, GatedButton> makeButton, string flag)
        : base(parent, flag.Length > 0 ? "ui/slot-on" : "ui/slot")
    {
        Size = size;
        var isLow = size.X > 1.3f * size.Y;
        var width = !isLow ? 200 : number.Length > 0 ? 178 : 144;
        Goods = new UiRect(this, "Goods")
        {
            Size = size - (isLow ? new Vector2(width + 28, 24) : new(16, ButtonHeight + 36)),
        };
        Goods.From(At.TopLeft).Place(At.TopLeft, 7, -4);

        // the middle of the button, from the card's
        var price = isLow
            ? new Vector2((size.X - width) / 2 - 12, number.Length > 0 ? -39 : 2)
            : new(0, 46 - size.Y / 2);
        Button = makeButton(new UiRect(this, "Hop") { Position = price }, new(width, ButtonHeight));
        if (number.Length > 0)
        {
            _ = new Label(this, number, Ink.Count with { Size = isLow ? 64 : 52 }, new(width - 12, isLow ? 80 : 60))
            { Position = price + new Vector2(0, isLow ? 84 : 59) };
        }

        if (flag.Length > 0)
            new CardFlag(this, flag, MathF.Min(size.X, 226)).Place(At.Top, 0, 3);
    }

    /// <summary>The room for its goods.</summary>
    public UiRect Goods { get; }

    public GatedButton Button { get; }
}
