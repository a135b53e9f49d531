/*
 * Gives the map its offer button and a lost level its offer banner, and decides which window the
 * offer opens. OnOfferClick shows the announcement while the countdown runs and otherwise leaves
 * it to DisplayOfferPopup, which queues the sale popup. Which of them appears follows from the
 * phase that OfferController holds at that moment.
 */
using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Offers;

/// <summary>Where the player meets a dynamic offer outside the shops: on the map, and below a lost level.</summary>
internal static class OfferPlaces
{
    /// <summary>
    /// The button stands through both phases on one clock, which counts to the start and then to
    /// the end.
    /// </summary>
    public static Addition MapButton => new(
        () => UserProfile.IsMainMap && (Offers.IsOfferAvailable || Offers.IsOfferCountDownStarted),
        cell => _ = new EventButton(
            cell, "icons/small-offer", Offers.Clock, () => OnOfferClick(isClicked: true), Texts.Get("txt_sale")));

    public static Addition LevelFailBanner => new(() => Offers.IsOfferAvailable, AddBanner);

    private static OfferController Offers => OfferController.Instance;

    private static bool IsMapShown =>
        UserProfile.IsMainMap && EpisodeScreen.Seen is not null;

    public static void OnOfferClick(bool isClicked)
    {
        // With any other window on top of the map, a call does nothing.
        if (!IsMapShown || StackManager.Instance.PeekScreen() is not EpisodeScreen)
            return;
        if (Offers.IsOfferCountDownStarted)
            StackManager.Instance.SpawnUIScreen<PreviousOfferScreen>(window => window.IsPopupClicked = isClicked);
        else
            DisplayOfferPopup(isClicked);
    }

    /// <summary>By itself the popup comes twice a session at most, and never in the way to the next level.</summary>
    public static void DisplayOfferPopup(bool isClicked)
    {
        // OfferScreen raises the count as it opens, so popups that the player asked for use up the
        // two as well. A click needs none of these conditions.
        var isDue = IsMapShown && Offers.CurrentOfferShowCount < OfferController.MaxOfferPopupShowCount
            && !StackManager.Instance.EpisodeData.CallBoostScreen;
        if (isClicked || isDue)
            MapPopups.Instance.AddDetailsInPopupList(new(OfferScreen.ScreenName, PopupPriority.Sale, Open));

        void Open()
        {
            // The popup waits in a list, and the offer may end before its turn comes.
            if (Offers.IsOfferAvailable)
                StackManager.Instance.SpawnUIScreen<OfferScreen>(
                    window => (window.LastScreen, window.IsPopupClicked) = (EpisodeScreen.ScreenName, isClicked));
        }
    }

    private static void AddBanner(UiRect parent)
    {
        if (Window.Of(parent) is not { } window)
            return;
        // the window keeps the product, which must not change when the picture is made anew
        var banner = window.Object.Get<Banner>() ?? window.Object.Add<Banner>();
        // Products is empty once the offer has ended, and a new offer may lack the kept product;
        // in both cases no banner is drawn.
        if (Offers.Products.FirstOrDefault(product => product.Sku == banner.Sku) is not { } offered)
            return;
        // The showing carries the offer's date, so a purchase counts towards this offer even if
        // another has followed by then.
        var order = new Order(offered, Offers.ShowingAt(OfferPurchasedFrom.LevelFailBanner));
        var room = new UiRect(parent, "Offer") { Size = new(Panel.Width, OfferCard.Height + 20) };
        var title = Offers.GetOfferTitle();
        var size = new Vector2(Panel.Width, OfferCard.Height);
        new OfferCard(room, offered, size, () => Checkout.Buy(window, order), title, () => Offers.Clock.Left)
            .Place(At.Middle, 0, -10);
    }

    private sealed class Banner : Component
    {
        /// <summary>
        /// Picked once, as the component is made; a getter that picked anew could name another
        /// product each time.
        /// </summary>
        public string? Sku { get; } = Offers.PickProduct()?.Sku;

        /// <summary>
        /// Counts once per component, whereas AddBanner can run again for the same window.
        /// </summary>
        protected override void OnWake() => UserProfile.UpdateShopOpenCount();
    }
}
