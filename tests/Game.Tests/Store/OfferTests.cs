using System.Globalization;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Sales;
using Marrowbloom.Game.Store.Shops;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Store;

public sealed class OfferTests
{
    private static readonly string Shop = ShopScreen.ScreenName;

    [Theory]
    [InlineData("0.99 4.99", 15, "1-1", true)]
    [InlineData("19.99 4.99", 5, "1-2-2", false)]
    [InlineData("4.99 19.99", 5, "1-2-1", true)]
    [InlineData("0.99 4.99 1.99", 15, "2-1-1", true)]
    [InlineData("4.99 0.99 1.99", 14, "2-1-2", false)]
    [InlineData("1 1 1 49.99 1", 8, "2-2-4", true)]
    [InlineData("1 1 49.99 1 1", 7, "2-2-5", false)]
    [InlineData("1 1 1 1 1 1 1 84.99 1 1", 9, "2-2-3", true)]
    [InlineData("1 1 1 1 1 1 1 1 1 1 84.99 1 1 1 1", 9, "2-2-3", true)]
    [InlineData("1 1 1 1 1 1 1 1 1 1 1 84.99 1 1 1 1", 9, "2-2-5", false)]
    [InlineData("99.99", -1, "1-2-1", true)]
    public void An_offer_is_chosen_by_what_was_paid(string prices, int offerId, string condition, bool isLately)
    {
        var rule = OfferRule.CheckForOffer(
            [.. prices.Split(' ').Select(price => decimal.Parse(price, CultureInfo.InvariantCulture))])!;
        Assert.Equal((offerId, condition, isLately), (rule.OfferId, rule.ConditionId, rule.IsMaxIapInLast));
    }

    [Theory]
    [InlineData("$1.99", 50, "$3.98")]
    [InlineData("2 €", 0, "2.00 €")]
    [InlineData("$999.00", 50, "$1,998.00")]
    [InlineData("$1.99", 100, "$1.99")]
    public void The_old_price_follows_from_the_discount(string price, int discount, string old) =>
        Assert.Equal(old, SkuData.RemoveCurrenncySymbol(price, discount));

    [Fact]
    public void An_offer_is_resumed_where_it_stands_and_its_fifth_purchase_ends_it_once()
    {
        using var player = new Shopper(isOnDisk: true);
        player.Cloud.Load(Tables.Offers, new(5));
        player.Cloud.Save(Tables.Offers, new Row { ["OfferId"] = 5, ["CountdownHours"] = 24 });
        player.BuyCoins(Shopper.Pack(4));
        player.BuyCoins(Shopper.Pack(2));
        player.Sync();
        Assert.Equal(("Whale", 5), (UserProfile.PayingUserType, OfferChoice.Instance.UserOfferId));
        Assert.Equal("1-2-2", Assert.Single(player.Cloud.ScanAll(Tables.ConditionalOffers)).Text("Condition_Id"));

        player.Start(hoursLater: 30);
        Assert.Equal(42, OfferController.Instance.Clock.Left.TotalHours, 0.01);
        Assert.NotNull(OfferBanners.Instance.BannerOf(OfferController.Instance.Products[0]));
        player.Buy(OfferScreen.ScreenName, "$24.99");
        player.BuyCoins("$24.99");
        player.Faults.Rule = call => call.Target == Tables.PlayerOffers.Name ? Fault.Fail : null;
        player.BuyCoins("$24.99");
        player.BuyCoins("$24.99");
        var counted = Assert.Single(player.Cloud.ScanAll(Tables.PlayerOffers));
        Assert.Equal((2, 1, 1), (counted.Int("TotalSalePurchases"), counted.Int(
            "BundlesPurchasedFromShop"), counted.Int("PopupViewed")));
        Assert.Equal(4, Assert.Single(player.Cloud.ScanAll(Tables.OfferTotals)).Int("Google"));

        player.Start();
        var ends = 0;
        OfferController.Instance.OnOfferCompleted.Connect(player.Host.Root, () => ends++);
        player.BuyCoins("$24.99");
        Assert.Equal((1, false), (ends, OfferController.Instance.Clock.IsRunning));
        player.Start();
        Assert.False(OfferController.Instance.IsOfferAvailable);

        player.Start(hoursLater: 19 * 24);
        Assert.False(OfferController.Instance.IsOfferCountDownStarted);
        player.Start(hoursLater: 24);
        Assert.True(OfferController.Instance.IsOfferCountDownStarted);
    }

    [Fact]
    public void A_change_of_player_during_the_countdown_ends_the_offer()
    {
        using var player = new Shopper();
        player.BuyCoins(Shopper.Pack(1));
        player.Sync();
        Assert.True(OfferController.Instance.IsOfferCountDownStarted);
        CloudIdentity.ClearAllLists("local-1:somebody-else");
        player.Sync();
        player.Host.Run(1000, 0.05);
        Assert.False(OfferController.Instance.IsOfferCountDownStarted || OfferController.Instance.IsOfferAvailable);
    }

    [Fact]
    public void A_player_meets_and_buys_the_super_sale_a_coin_pack_and_an_offer_below_a_lost_level()
    {
        using var player = new Shopper();
        var sale = InAppoffersManager.Instance;
        player.OpenShop();
        player.ToMap();
        player.Host.Away(120);
        Assert.Equal(0, sale.SessionCount);
        for (var tries = 1; tries <= 5; tries++)
        {
            Assert.Equal(0, sale.IsOfferActive());
            player.Host.Away(tries == 1 ? 121 : 3600);
            Assert.Equal(tries, sale.SessionCount);
            Lose(player);
            player.Host.Back();
            player.ToMap();
        }

        player.RunOutOfMoves();
        player.Tap("Rescue", "80 coins");
        player.Buy(SuperSale.ScreenName, "$0.99");
        player.Await("Rescue");
        Assert.Equal((80, 0, 0), (UserProfile.CoinBalance, sale.IsOfferActive(), player.Host.Count("icons/sale-seal")));
        player.Host.TapPicture("ui/round-close");
        player.Await("LevelFail");

        player.ToMap();
        player.MeetOffer(Shopper.Pack(2));
        player.ToMap();
        Lose(player);
        player.Buy("LevelFail", "$9.99");
        Assert.Equal(1, Assert.Single(player.Cloud.ScanAll(Tables.OfferTotals)).Int("TotalPurchaseFromLFBanner"));
    }

    [Fact]
    public void No_pack_is_the_best_value_below_a_better_offer()
    {
        using var player = new Shopper();
        player.OpenShop();
        player.Await(Shop);
        Assert.True(player.Host.Says("Best value"));
        player.MeetOffer(Shopper.Pack(1)); // a purse of coins at half the price
        player.OpenShop();
        player.Await(Shop);
        Assert.False(player.Host.Says("Best value"));
    }

    [Fact]
    public void The_super_sale_is_over_for_good_after_two_days()
    {
        using var player = new Shopper();
        var sale = InAppoffersManager.Instance;
        InAppoffersManager.NotEnoughConditionTriggerd.Value = true;
        sale.StartOffer();
        player.Host.Away(172799);
        Assert.Equal(1, sale.IsOfferActive());
        player.Host.Away(2);
        sale.CheckOffers();
        player.Host.Clock.Utc -= TimeSpan.FromDays(1);
        Assert.Equal(0, sale.IsOfferActive());
    }

    [Fact]
    public void The_super_sale_tells_how_many_hours_are_left()
    {
        using var player = new Shopper();
        InAppoffersManager.Instance.StartOffer();
        player.Host.Away(45.5 * 3600);
        StackManager.Instance.SpawnUIScreen<SuperSale>();
        Assert.True(player.Host.Says("Here for 3 hours"));
    }

    [Fact]
    public void A_theme_sale_is_priced_above_what_was_paid_and_ends_with_its_fifth_purchase()
    {
        using var player = new Shopper(settings: new VerificationDetails("CurrentSpecialEvent", "Easter2019"));
        player.OpenShop();
        player.Run(1.5);
        player.Await(ThemeSale_Single.ScreenName);
        player.Host.Back();
        player.Buy(Shop, Shopper.Pack(2));
        foreach (var price in (string[])["$9.99", "$19.99", "$49.99", "$79.99", "$79.99"])
        {
            player.ToMap();
            player.Host.TapPicture("icons/small-sale");
            player.Buy(ThemeSale_Multiple.ScreenName, price);
        }

        Assert.Equal((EpisodeScreen.ScreenName, 0), (Shopper.Top, player.Host.Count("icons/small-sale")));
        var bands = player.Cloud.ScanAll(Tables.ThemeSales).ToDictionary(row => row.Text("ConditionTitle"));
        Assert.Equal(1, bands["Non_Paying"].Int("PopupViewed"));
        Assert.Equal((1, 2), (bands["Paying_79_99"].Int("TotalAffectedUsers"), bands["Paying_79_99"].Int(
            "PurchasedUsersFromButton")));
    }

    [Fact]
    public void The_starter_offer_comes_over_the_shop_and_shows_three_products_in_turn()
    {
        using var player = new Shopper();
        for (var showing = 0; showing < 4; showing++)
        {
            StartupOfferController.Instance.IsStartupOfferAvailable =
                StartupOfferController.Instance.DoShowOnShopScreen = true;
            player.OpenShop();
            player.Await(StartupScreen.ScreenName);
        }

        player.Buy(StartupScreen.ScreenName, "$1.99");
        Assert.Equal((130, false), (UserProfile.CoinBalance, StartupOfferController.Instance.IsStartupOfferAvailable));
        Assert.Equal(
            [("coin1", 0), ("coin2", 0), ("bundle1", 0), ("coin1", 1)],
            player.Cloud.QueryAll(new(Tables.StarterOffers, UserProfile.UniqueId))
                .Select(row => (row.Text("OfferType"), row.Int("PurchaseStatus"))));
    }

    [Fact]
    public void The_counters_can_go_to_the_web_server_too()
    {
        using var player = new Shopper();
        var showing = new OfferShowing("2026-06-01", "Offer_5", OfferPurchasedFrom.OfferPopup, IsPopupClicked: true);
        OfferCounters.MWUpdateIndividualOfferCountdownClick(showing);
        OfferCounters.MWUpdateAllUsersOfferTable(showing, PurchaseType.Coins);
        OfferCounters.MWUpdateAllOfferCountdownClick(new("Berry feast", "Offer_5", [], default, default));
        Assert.Equal(
            [
                "get_UpdateIndividualOfferCountdownClick.php", "get_offerdataforallusers.php",
                "get_UpdateAllOfferCountdownClick.php",
            ],
            player.Faults.Calls.TakeLast(3).Select(call => Path.GetFileName(call.Target)));
    }

    [Fact]
    public void A_catalogue_with_a_missing_or_doubled_product_two_prices_or_coins_for_coins_is_named()
    {
        var folder = Directory.CreateTempSubdirectory("catalogue").FullName;
        var files = Directory.CreateDirectory(Path.Combine(folder, "config/DataFiles")).FullName;
        const string Price = "price='$4.99' baseprice='4.99'";
        File.WriteAllText(
            Path.Combine(files, "InAppData.xml"),
            $"""
            <r>
              <skudetail sku='a' description='1' {Price} discount='0' actualprice='4.99'/>
              <skudetail sku='a' description='2' {Price} discount='50' actualprice='9.98'/>
              <skudetail sku='c' description='3' {Price} discount='50' actualprice='4.99'/>
              <skudetail sku='d' description='4' price='$5.99' baseprice='4.99' discount='0' actualprice='5.99'/>
            </r>
            """);
        File.WriteAllText(
            Path.Combine(files, "GoldsData.xml"), "<r><skudetail sku='g'><reward rewardtype='coins'/></skudetail></r>");
        GameStart.Prepare(
            new GameHost(new HostOptions { Assets = new AssetStore(ContentFolder.Find(), folder, _ => { }) }));
        const string Differ = "has a price, baseprice, discount and actualprice that don't agree";
        Assert.Equal(
            [
                "b is missing", "a stands twice", $"c {Differ}", $"d {Differ}",
                "g is sold for coins and holds coins",
            ],
            GoodsCatalogue.FindFaults(["a", "b"]));
        Directory.Delete(folder, recursive: true);
    }

    private static void Lose(Shopper player)
    {
        player.RunOutOfMoves();
        player.Host.TapPicture("ui/round-close");
        player.Await("LevelFail");
    }
}
