using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Results;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>
/// A press on a price, from any window. Only that window waits for the store; the rest of the game goes on.
/// </summary>
public static class Checkout
{
    /// <summary>Buys, and tells the player how it went.</summary>
    /// <param name="seller">Where the price was pressed.</param>
    /// <param name="order">What for.</param>
    /// <param name="showsFailure">Whether a purchase that fails gets a window.</param>
    public static void Buy(Window seller, Order order, bool showsFailure = true)
    {
        var stack = StackManager.Instance;
        var store = InAppDataManager.Instance;
        if (store.IsBuying || !seller.IsOpen)
            return;
        if (!Connection.CheckOnline())
            return;
        var veil = Veil(seller);
        store.PurchaseProduct(order, seller, isPaid =>
        {
            veil.Destroy();
            if (isPaid)
                PurchaseSuccess.ShowInappSuccess(order.Product);
            else if (showsFailure && seller.IsOpen)
                stack.SpawnUIScreen<PurchaseFailed>(window => window.Product = order.Product);
        });
    }

    private static UiPlain Veil(Window seller)
    {
        var veil = new UiPlain(seller.Object) { Tint = Ink.Night.WithAlpha(0.5f), Alpha = 0 };
        veil.Fill();
        veil.Add<TapArea>();
        veil.FadeTo(1, 0.2);
        // a rebuilt window puts its new picture on top
        veil.Add(new Watcher(() => veil.SetSiblingIndex(int.MaxValue)));
        var coin = new UiImage(veil, "ui/coin") { Size = new(96) };
        coin.ScaleTo(new Vector2(0.08f, 1), 0.35).SetEase(Ease.InSine).SetLoops(-1, back: true);
        return veil;
    }
}
