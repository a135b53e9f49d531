using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;

namespace Marrowbloom.Game.Store.Purchases;

/// <summary>
/// Turns an order into a payment and a receipt into goods. One purchase is open at a time, but every receipt is
/// granted, whenever it comes: it stays with the store until its goods are on the disk.
/// </summary>
public sealed class InAppDataManager : Singleton<InAppDataManager>
{
    /// <summary>What records say of the player's money: the stores' prices are never asked for.</summary>
    public const string CurrancyCode = "Unknown";

    private const double StartDelay = 1.5;
    private const double ResultDelay = 2;
    private const double Beat = 0.25;

    // the first that runs stands in the record of a purchase
    private static readonly EventKind[] RecordedEvents =
        [EventKind.Gift, EventKind.Trophy, EventKind.Blast, EventKind.Star];

    private OpenPurchase? _open;

    /// <summary>A purchase that the player waited for has ended; a window may have to close.</summary>
    public Signal<(SkuData Product, bool IsPaid)> OnPurchaseCompleted { get; } = new();

    /// <summary>Told once for each receipt, inside its grant: what is counted here is saved with the goods.</summary>
    public Signal<Order> Granted { get; } = new();

    /// <summary>Whether they run, for the records.</summary>
    public Dictionary<EventKind, Func<bool>> RunningEvents { get; } = [];

    public bool IsBuying => _open is not null;

    /// <summary>Begins a purchase, unless one is open.</summary>
    /// <param name="order">What is bought.</param>
    /// <param name="seller">The store's silence counts while this window is on top.</param>
    /// <param name="ended">Hears once whether it was paid, before <see cref="OnPurchaseCompleted"/> is told.</param>
    public bool PurchaseProduct(Order order, Window seller, Action<bool> ended)
    {
        if (IsBuying)
            return false;
        var purchase = _open = new OpenPurchase(order.Product, ended);
        var patience = Run(WaitForStore(purchase, seller));
        order.Save();
        Host.Files.WhenSaved(() =>
        {
            if (_open != purchase)
                return;
            Gateway.Purchases.Buy(order.Product.Sku).Then(this, reply =>
            {
                patience.Stop();
                if (reply is { IsOk: true, Value: null })
                    order.Close();
                After(ResultDelay, () => End(purchase, reply.IsOk ? reply.Value : null));
            });
        });
        return true;
    }

    /// <summary>Grants what was paid and never finished, without a window.</summary>
    public void CompletePendingTransaction()
    {
        if (!Gateway.HasStore)
            return;
        Product[] products =
            [.. GoodsCatalogue.InAppData.Select(
                product => new Product(product.Sku, product.InAppDescription, product.Price))];
        Gateway.Purchases.Initialise(products).Then(this, reply =>
        {
            if (!reply.IsOk)
                Host.Log($"OnInitializeFailed InitializationFailureReason:{reply.Error}");
            foreach (var receipt in reply.IsOk ? reply.Value : [])
                Grant(receipt);
        });
    }

    protected override void OnWake() => After(StartDelay, CompletePendingTransaction);

    private IEnumerator<Wait> WaitForStore(OpenPurchase purchase, Window seller)
    {
        for (var silence = 0.0; silence < Gateway.Patience;)
        {
            yield return Wait.Seconds(Beat);
            if (!seller.IsOpen || StackManager.Instance.PeekScreen() == seller)
                silence += Beat;
        }

        End(purchase, null);
    }

    private void End(OpenPurchase purchase, Receipt? receipt)
    {
        var isPaid = receipt is not null && Grant(receipt) && receipt.ProductId == purchase.Product.Sku;
        if (_open != purchase)
            return;
        _open = null;
        purchase.Ended(isPaid);
        OnPurchaseCompleted.Emit((purchase.Product, isPaid));
    }

    internal bool Grant(Receipt receipt)
    {
        // left unfinished, so that a version which knows the product can grant it
        if (GoodsCatalogue.GetSkuDataForKey(receipt.ProductId) is not { } product)
        {
            Host.Log($"ProcessPurchase: FAIL. Unrecognized product: '{receipt.ProductId}'");
            return false;
        }

        // left unfinished, too, until its buyer plays again
        var order = Order.Of(product);
        if (order.Drawer is { } buyer && buyer != Host.Preferences.Drawer)
            return false;

        Grants.Once("Purchase", receipt.OrderId, () =>
        {
            PurchaseGrant.UpdateInappInAWS(order.Product, receipt, RunningEvent());
            order.Close();
            Granted.Emit(order);
        });
        Host.Files.WhenSaved(() => Gateway.Purchases.Finish(receipt));
        return true;
    }

    private string RunningEvent() => UserProfile.GetCurrentRunningSpecialTheme() is { Length: > 0 } theme
        ? theme
        : RecordedEvents.Where(kind => RunningEvents[kind]()).Select(kind => kind.ToString()).FirstOrDefault("Regular");

    private sealed class OpenPurchase(SkuData product, Action<bool> ended)
    {
        public SkuData Product => product;

        public Action<bool> Ended => ended;
    }
}
