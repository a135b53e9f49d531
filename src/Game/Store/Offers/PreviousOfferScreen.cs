/*
 * Shows a swinging bag and the time left until the offer begins. The window closes by its button
 * or when OfferController ends the countdown, and closing it counts a click if the player had
 * asked for it.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>Announces an offer while its countdown runs.</summary>
public sealed class PreviousOfferScreen : Window, INamedWindow
{
    public static string ScreenName => "PreviousOfferScreen";

    /// <summary>The player has asked for it.</summary>
    public bool IsPopupClicked { get; set; }

    private static OfferController Offers => OfferController.Instance;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Offers.GetOfferTitle());
        var stage = sheet.About.Stage(new(320, 280));
        _ = new Shine(stage, 350, Shine.OfShop);
        var bag = new UiImage(stage, "shop/bag-shut") { Size = new(280, 246), Pivot = new(0.5f, 0.06f), Turn = -3 };
        bag.Place(At.Bottom, 0, 30).TurnTo(3, 0.7).SetEase(Ease.InOutSine).SetLoops(-1, back: true);
        sheet.Choices.Text(Texts.Get("txt_offer_soon"), mostHeight: 120);
        _ = new CountdownText(
            sheet.Choices, Offers.Clock, Ink.BigNumber with { Size = 84 }, new(Panel.ContentWidth, 104));
        sheet.Choices.Main("ok", Close);
    }

    /// <summary>
    /// ResetOfferData emits this signal too when it breaks off a countdown, so the window does not
    /// outlast an offer that was called off.
    /// </summary>
    protected override void OnOpening() => Offers.OnOfferCountDownCompleted.Connect(this, Close);

    protected override void OnClosed()
    {
        // Only the date and the name of the showing are used for this counter; the screen named
        // here has no effect on it.
        if (IsPopupClicked)
            OfferCounters.UpdateIndividualOfferCountdownClick(Offers.ShowingAt(OfferPurchasedFrom.OfferPopup));
    }
}
