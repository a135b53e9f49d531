/*
 * Offers one product of the running offer and records how the showing ended. OnOpening fixes the
 * product and the showing, Buy hands both to Checkout, and OnClosed counts a showing that sold
 * nothing.
 */
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>The popup of the running offer. <see cref="OfferPlaces"/> brings it.</summary>
public sealed class OfferScreen : OneOfferWindow, INamedWindow
{
    private OfferShowing _showing = null!;

    public static string ScreenName => "OfferScreen";

    /// <summary>The player has asked for it.</summary>
    public bool IsPopupClicked { get; set; }

    protected override string Title => Offers.GetOfferTitle();

    protected override string RecordedName => "OfferPopup";

    protected override Func<TimeSpan> Left => () => Offers.Clock.Left;

    protected override bool CanBuy => Offers.IsOfferAvailable;

    private static OfferController Offers => OfferController.Instance;

    protected override void OnOpening()
    {
        base.OnOpening();
        Product = Offers.PickProduct();
        // Taken once, so that a later purchase or closing counts for the offer that was shown.
        // IsPopupClicked must be set before this.
        _showing = Offers.ShowingAt(OfferPurchasedFrom.OfferPopup, IsPopupClicked);
        Offers.CurrentOfferShowCount++;
        Offers.OnOfferCompleted.Connect(this, Rebuild);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        // Type None raises only the view and, if the player asked for the popup, the click.
        if (Bought is null)
            OfferCounters.Count(_showing, PurchaseType.None);
    }

    protected override void Buy(SkuData product) => Checkout.Buy(this, new(product, _showing));
}
