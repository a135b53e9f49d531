using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.Rescue;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Results;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Game.Store.Shops;

namespace Marrowbloom.Game.Store;

/// <summary>The shop's windows as players meet them, for the workbench and the tests.</summary>
internal static class ShopSamples
{
    public static IEnumerable<WindowSample> All =>
    [
        new(ShopScreen.ScreenName),
        new(ShopScreen.ScreenName) { Look = "offer", Before = () => RunOffer(TimeSpan.Zero) },
        new(ShopScreen_Coins.ScreenName),
        new(ShopScreen_Coins.ScreenName)
        { Look = "offer", Before = () => RunOffer(TimeSpan.Zero, PurchaseType.Bundle) },
        new(OfferScreen.ScreenName) { Before = () => RunOffer(TimeSpan.Zero, PurchaseType.Bundle) },
        new(OfferScreen.ScreenName) { Look = "coins", Before = () => RunOffer(TimeSpan.Zero, PurchaseType.Coins) },
        new(PreviousOfferScreen.ScreenName) { Before = () => RunOffer(TimeSpan.FromMinutes(15)) },
        new(LevelFail.ScreenName, SampleStage.OutOfMoves) { Look = "offer", Before = () => RunOffer(TimeSpan.Zero) },
        new(SuperSale.ScreenName) { Before = RunSuperSale },
        new(RescueScreenNew.ScreenName, SampleStage.OutOfMoves) { Look = "sale", Before = RunSuperSale },
        new WindowSample<PurchaseSuccess>(PurchaseSuccess.ScreenName, window => window.Product = Bundle)
        { Seconds = 4 },
        new WindowSample<PurchaseFailed>(PurchaseFailed.ScreenName, window => window.Product = Bundle),
        new WindowSample<IAPSupportScreen>(IAPSupportScreen.ScreenName, window => window.Product = Bundle),
        new WindowSample<Purchase_Gold_Success>(
            Purchase_Gold_Success.ScreenName, window => window.Pack = GoodsCatalogue.GoldsData[2]) { Seconds = 4 },
    ];

    private static SkuData Bundle =>
        GoodsCatalogue.Of(SkuKind.DynamicOffer).First(product => product.Type == PurchaseType.Bundle);

    private static void RunSuperSale() => InAppoffersManager.Instance.StartOffer();

    private static void RunOffer(TimeSpan untilStart, PurchaseType? only = null)
    {
        var products = GoodsCatalogue.Of(SkuKind.DynamicOffer).TakeLast(2)
            .Where(product => (only ?? product.Type) == product.Type);
        var offers = OfferController.Instance;
        offers.CurrentOfferShowCount = OfferController.MaxOfferPopupShowCount;
        offers.Run(new("Big harvest", "", [.. products], untilStart, TimeSpan.FromHours(48)), "", untilStart);
        StackManager.Instance.Find<PreviousOfferScreen>()?.Close();
    }
}
