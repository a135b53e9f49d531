using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>Buys a product for money. It is grey where there is no store.</summary>
public sealed class PriceButton : TextButton
{
    public PriceButton(GameObject parent, SkuData product, Vector2 size, Action buy)
        : base(parent, ButtonLook.Orange, product.Price, buy, size)
    {
        IsEnabled = Gateway.HasStore;
        NeedsFreshTap = true; // the shop opens below a finger that has tapped what was too dear
    }

    protected override bool IsPaid => true;

    /// <summary>A button that stands for one product wherever it is put, and buys it by itself.</summary>
    public static PriceButton? IAPButton(UiRect parent, string sku) =>
        GoodsCatalogue.GetSkuDataForKey(sku) is { } product && Window.Of(parent) is { } window
            ? new(parent, product, Side, () => Checkout.Buy(window, new(product)))
            : null;
}
