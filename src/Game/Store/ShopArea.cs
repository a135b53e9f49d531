using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Results;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Game.Store.Shops;

namespace Marrowbloom.Game.Store;

/// <summary>What is sold: the two shops, offers and sales.</summary>
internal sealed class ShopArea : Area
{
    public override IEnumerable<WindowSample> Samples => ShopSamples.All;

    public override void AddManagers(GameObject managers)
    {
        managers.Add<GoodsCatalogue>();
        managers.Add<InAppDataManager>();
        managers.Add<OfferController>();
        managers.Add<OfferChoice>();
        managers.Add<OfferBanners>();
        managers.Add<InAppoffersManager>();
        managers.Add<ThemeSaleMangaer>();
        managers.Add<StartupOfferController>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<ShopScreen>();
        stack.Register<ShopScreen_Coins>();
        stack.Register<PurchaseSuccess>();
        stack.Register<Purchase_Gold_Success>();
        stack.Register<PurchaseFailed>();
        stack.Register<IAPSupportScreen>();
        stack.Register<OfferScreen>();
        stack.Register<PreviousOfferScreen>();
        stack.Register<SuperSale>();
        stack.Register<ThemeSale_Single>();
        stack.Register<ThemeSale_Multiple>();
        stack.Register<StartupScreen>();
    }

    public override void TakePlaces(GameObject managers)
    {
        MapPlaces.Instance.RightButtons.Add(OfferPlaces.MapButton);
        MapPlaces.Instance.RightButtons.Add(ThemeSale_Multiple.MapButton);
        WindowPlaces.Instance.Lost.Below.Add(OfferPlaces.LevelFailBanner, order: -1);
        WindowPlaces.Instance.Offer.Buttons.Add(SuperSale.RescueButton);

        var offers = OfferController.Instance;
        offers.OnOfferCountDownStarted.Connect(managers, () => OfferPlaces.OnOfferClick(isClicked: false));
        offers.OnOfferStarted.Connect(managers, () => OfferPlaces.DisplayOfferPopup(isClicked: false));
        StackManager.Instance.OnScreenStatusUpdatedEvent.Connect(managers, status =>
        {
            if (status is { IsSpawned: true, Window: EpisodeScreen })
                InAppoffersManager.Instance.CheckOffers();
        });
        SessionManager.Instance.OnSessionCountUpdate.Connect(managers, _ =>
        {
            offers.CurrentOfferShowCount = ThemeSaleMangaer.Instance.DisplaySessioncount = 0;
            StartupOfferController.Instance.CheckforStartupOffer();
        });
        InAppDataManager.Instance.Granted.Connect(managers, Count);
        JoinSync(managers);
    }

    public override void Load()
    {
        PurchaseGrant.ReadPurchaseDetails();
        ThemeSaleMangaer.SetHighestPurchasedSkuPrice();
    }

    // in the grant and by the product, so that it counts whichever window is open, or none
    private static void Count(Order order)
    {
        StartupOfferController.Instance.CheckforStartupOffer();
        ThemeSaleMangaer.SetHighestPurchasedSkuPrice();
        switch (order.Product.Kind)
        {
            case SkuKind.SuperSale:
                InAppoffersManager.Instance.OnOfferinappDone(order.Product);
                break;
            case SkuKind.ThemeSale:
                ThemeSaleMangaer.Instance.UpdateSalePurchaseCount();
                break;
            case SkuKind.DynamicOffer when order.Showing is { } showing:
                OfferController.Instance.UpdateOfferPurchaseCount(showing);
                GameHost.Current.Files.WhenSaved(() => OfferCounters.Count(showing, order.Product.Type));
                break;
        }
    }

    private static void JoinSync(GameObject managers)
    {
        var choice = OfferChoice.Instance;
        var profile = DataBaseManager.ProfileRow;
        profile.Supply("CountryCode", () => InAppDataManager.CurrancyCode);
        profile.Supply("UserOfferId", () => 0, _ => choice.ForRow(choice.UserOfferId));
        profile.Supply("UserOfferStartDate", () => "NA", _ => choice.ForRow(choice.DateForOfferTableRangeKey));
        profile.Merged.Connect(managers, news =>
        {
            var (device, cloud, result) =
                (news.Merge.Device.UniqueId, news.Merge.Cloud.UniqueId, news.Merge.Result.UniqueId);
            if (device != cloud && news.Merge.Case != MergeCase.UserChanged)
                PurchaseRows.GetOldInAppData(result == cloud ? device : cloud, result);
            choice.Resume(news.Row);
        });

        // the cloud answers again: a purchase that it has missed need not wait for the next sync
        UserProfile.OnCoinsSynced.Connect(managers, PurchaseRows.SendStatusToServer);

        var sync = DataBaseManager.SyncCompleted;
        sync.Add(SyncStep.UserChanged, choice.FollowPlayer);
        sync.Add(SyncStep.UserChanged, StartupOfferController.Instance.CheckforStartupOffer);
        sync.Add(SyncStep.PurchaseHistory, () => PurchaseRows.GetCurrentUserInapp(history =>
        {
            ThemeSaleMangaer.SetHighestPurchasedSkuPrice();
            choice.CheckForOffer(history);
        }));
        sync.Add(SyncStep.OfferBanners, OfferBanners.Instance.DownloadOfferBanners);
        sync.Add(SyncStep.PendingPurchases, InAppDataManager.Instance.CompletePendingTransaction);
    }
}
