using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>The price before the discount, struck through. The catalogue knows it in dollars only.</summary>
public sealed class OldPrice : UiText
{
    public OldPrice(GameObject parent, SkuData product, float size)
        : base(parent, product.ActualPrice, Ink.Plain with { Size = size })
    {
        Hugs = true;
        IsOn = product is { Discount: > 0, CurrencyCode: "USD" };
        _ = new UiPlain(this) { Tint = Colour.Hex("#F0384E"), Size = new(Size.X + 10, size * 0.09f), Turn = 7 };
    }
}
