using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Store.Selling;

/// <summary>
/// Base of all windows that sell: it buys, stays while a purchase is open, and tells the cloud of the visit.
/// </summary>
public abstract class SellingWindow : Window, ISellingWindow
{
    private double _openedAt;

    /// <summary>
    /// The window from which the player came. It only names the visit: that window keeps the way back.
    /// </summary>
    public string LastScreen { get; set; } = "";

    public override bool ShowsCounters => true;

    /// <summary>What was bought last during this visit, also in a window above.</summary>
    protected SkuData? Bought { get; private set; }

    /// <summary>What the records call this window.</summary>
    protected abstract string RecordedName { get; }

    /// <summary>What the records call the window from which the player came.</summary>
    protected virtual string OpenedFrom => LastScreen;

    /// <summary>Whether a visit counts as an opening of the shop.</summary>
    protected virtual bool CountsOpening => true;

    protected static bool IsBuying => InAppDataManager.Instance.IsBuying;

    public override bool OnBackButton() => !IsBuying;

    protected override void OnOpening()
    {
        // the game's clock stands still in the background
        _openedAt = Host.Clock.Game;
        if (CountsOpening)
            UserProfile.UpdateShopOpenCount();
        InAppDataManager.Instance.OnPurchaseCompleted.Connect(this, result =>
        {
            if (!result.IsPaid || !IsOpen)
                return;
            Bought = result.Product;
            OnBought(result.Product);
        });
    }

    /// <summary>A purchase has been granted, and its window lies above this one.</summary>
    protected virtual void OnBought(SkuData product)
    {
    }

    protected override void OnClosed()
    {
        var seconds = (float)Math.Ceiling(Host.Clock.Game - _openedAt);
        PlayerRecords.InsertUserShopDetails(
            OpenedFrom, seconds, Bought?.InAppDescription ?? "", ProfilePreferences.ShopCountBeforePurchase.Value,
            RecordedName);
        if (Bought is not null)
            ProfilePreferences.ShopCountBeforePurchase.Value = 0;
    }

    protected virtual void Buy(SkuData product) => Checkout.Buy(this, new(product));
}
