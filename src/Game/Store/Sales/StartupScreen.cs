/*
 * Shows the starter product whose turn it is and reports the result when it closes.
 * StartupOfferController must have raised its counter before this window opens, as the product is
 * read from it then.
 */
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Sales;

/// <summary>The window of the starter offer.</summary>
public sealed class StartupScreen : OneOfferWindow, INamedWindow
{
    public static string ScreenName => "StartupScreen";

    protected override string Title => Texts.Get("txt_starter_offer");

    protected override string RecordedName => "Startup Offer";

    protected override string OpenedFrom => "LevelFail";

    protected override bool CountsOpening => false;

    protected override void OnOpening()
    {
        base.OnOpening();
        Product = StartupOfferController.Product;
        After(0.75, () => Host.Sound.Play("a_sale"));
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        // Runs for a showing without a purchase too; Bought then is null and the row gets status 0
        // instead of 1.
        StartupOfferController.InsertStarterOfferData(Bought is not null);
    }

    protected override void Buy(SkuData product) => Checkout.Buy(this, new(product), showsFailure: false);
}
