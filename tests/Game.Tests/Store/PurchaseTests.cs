using System.Numerics;
using Marrowbloom.Board;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Results;
using Marrowbloom.Game.Store.Selling;
using Marrowbloom.Game.Store.Shops;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Events;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Store;

public sealed class PurchaseTests
{
    private static readonly string Shop = ShopScreen.ScreenName;
    private const string Till = "PracticeTill";

    [Fact]
    public void A_till_that_a_screen_covers_is_cancelled()
    {
        using var player = new Shopper();
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        player.Await(Till);
        var coins = UserProfile.CoinBalance;

        StackManager.Instance.SpawnUIScreen<GamePlayUI>();
        player.Run(3);

        Assert.Null(StackManager.Instance.Find(Till));
        Assert.Equal(coins, UserProfile.CoinBalance);
    }

    [Fact]
    public void Each_pack_draws_the_eye_two_seconds_after_the_one_before_it_and_again_every_eight()
    {
        using var player = new Shopper();
        player.OpenShop();
        player.Host.Step();
        var hops = player.Host.Root.All<PackCard>().ConvertAll(pack => pack.Button.Parent!);
        player.Run(6.1);
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal([hops[2]], hops.Where(hop => hop.Scale != Vector2.One));
            player.Run(8);
        }
    }

    [Fact]
    public void A_player_short_of_coins_buys_some_and_comes_back_to_the_offer_once()
    {
        using var player = new Shopper();
        UserProfile.ResetCoins(11);
        player.RunOutOfMoves();
        player.Tap("Rescue", "+5 moves");
        player.Tap(Shop, Shopper.Pack(1));
        player.Tap(Till, "Buy");
        player.Run(1.75);
        Assert.Equal((11, Shop, true), (UserProfile.CoinBalance, Shopper.Top, LevelFlow.Running!.Level.IsGamePaused));
        player.Run(0.5);
        Assert.Equal((26, "PurchaseSuccess"), (UserProfile.CoinBalance, Shopper.Top));

        player.Tap("PurchaseSuccess", "OK");
        player.Tap("Rescue", "+5 moves");
        player.Run(0.25);
        Assert.Equal(("Rescue", true, false), (Shopper.Top, player.Host.Says("12"), player.Host.Says("15")));
        player.Await("GamePlay");
        Assert.Equal(14, UserProfile.CoinBalance);
    }

    [Fact]
    public void Purchases_are_numbered_and_reach_the_cloud_also_when_another_device_has_the_number()
    {
        using var player = new Shopper();
        var id = UserProfile.GetShortUniqueId();
        player.Cloud.Save(Tables.Purchases, new Row { ["Order_Id"] = $"{id}_1", ["PurchaseToken"] = "theirs" });
        player.BuyCoins(Shopper.Pack(1));

        player.Faults.Rule = call => call.Port == "Tables" ? Fault.Fail : null;
        player.OpenShop();
        player.Await(Shop);
        var prices = Written(StackManager.Instance.PeekScreen()!.Object).Where(text => text.StartsWith('$')).ToList();
        Assert.Equal((Shopper.Pack(6), Shopper.Pack(1)), (prices[0], prices[^1]));
        player.Buy(Shop, Shopper.Pack(2));
        Assert.Equal([($"{id}_0", 1), ($"{id}_1", 0)], Records());

        player.Faults.Rule = _ => null;
        player.Sync();
        Assert.Equal([($"{id}_0", 1), ($"{id}_1", 1)], Records());
        Assert.Equal(
            [$"{id}_0", $"{id}_1", $"{id}_1_{UserProfile.PurchaseDetails[1].PurchaseToken}"],
            player.Cloud.ScanAll(Tables.Purchases).Select(row => row.Text("Order_Id")).Order(StringComparer.Ordinal));
        Assert.Equal(("BabyFish", 15), (UserProfile.PayingUserType, OfferChoice.Instance.UserOfferId));

        // joining an account brings only what the device does not know
        player.Cloud.Save(Tables.Purchases, new Row { ["Order_Id"] = $"{id}_1", ["Unique_Id"] = UserProfile.UniqueId });
        PurchaseRows.GetOldInAppData(UserProfile.UniqueId, "winner");
        player.Run(2);
        Assert.Equal(3, UserProfile.PurchaseDetails.Count);
        Assert.All(player.Cloud.ScanAll(Tables.Purchases), row => Assert.Equal("winner", row.Text("Unique_Id")));

        static IEnumerable<(string, int)> Records() =>
            UserProfile.PurchaseDetails.Select(record => (record.Order_Id, record.ProcessComplete));
    }

    [Fact]
    public void A_purchase_that_the_cloud_has_missed_follows_the_next_coins_and_counts_only_with_its_row()
    {
        using var player = new Shopper();
        player.Faults.Rule = call => call.Target == Tables.Purchases.Name ? Fault.Fail : null;
        player.BuyCoins(Shopper.Pack(1));
        Assert.Equal((0, 0), AfterAReward());
        player.Faults.Rule = _ => null;
        Assert.Equal((1, 1), AfterAReward());

        (int Processed, int Rows) AfterAReward()
        {
            UserProfile.UpdateCollectedRewards(GameRewardType.Coin, 5);
            player.Run(2);
            return (UserProfile.PurchaseDetails.Single().ProcessComplete, player.Cloud.ScanAll(Tables.Purchases).Count);
        }
    }

    [Theory]
    [InlineData(EventGame.GiftsBegin, true, "Gift")]
    [InlineData(EventGame.TrophyBegins, false, "Trophy")]
    public void A_purchase_names_the_event_that_runs(string day, bool isAtGift, string name)
    {
        using var game = new EventGame(day);
        if (isAtGift)
            Device.Reach(LevelGiftEventController.GiftEventLevels[0]);
        StackManager.Instance.OpenCoinShopScreen(EpisodeScreen.ScreenName);
        game.Run(2);
        game.Host.TapText(Shopper.Pack(1));
        game.Run(1);
        game.Host.Files.Flush();
        game.Answer(Till, "Buy");
        game.Run(3);
        game.Host.Files.Flush();
        game.Run(3);
        Assert.Equal(name, game.Device.Cloud.ScanAll(Tables.Purchases).Single().Text("EventName"));
    }

    [Theory]
    [InlineData("cancelled")]
    [InlineData("error")]
    [InlineData("silent")]
    public void A_purchase_that_fails_changes_nothing_and_leads_to_support(string how)
    {
        using var player = new Shopper();
        player.Faults.Rule =
            call => call.Operation != "Buy" || how == "cancelled" ? null : how == "error" ? Fault.Fail : Fault.Swallow;
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        if (how == "cancelled")
        {
            player.Run(60); // the player may think as long as they like
            player.Tap(Till, "Cancel");
        }

        player.Run(how == "silent" ? 19 : 0);
        player.Host.Back();
        Assert.NotNull(StackManager.Instance.Find(Shop));
        player.Tap("PurchaseFailed", "Support");
        player.Await(IAPSupportScreen.ScreenName);
        Assert.Equal((0, 0), (UserProfile.CoinBalance, UserProfile.PurchaseDetails.Count));

        player.Host.Input.Type("marlo@garden.example");
        player.Run(0.5);
        player.Host.TapText("Send");
        player.Await(Shop);
        var row = Assert.Single(player.Cloud.ScanAll(Tables.Support));
        Assert.Equal("IAP Support", row.Text("QueryType"));
        Assert.Contains(Shopper.Product("dash.coins1").Sku, row.Text("Comment"));
    }

    [Fact]
    public void A_receipt_that_comes_late_twice_and_during_another_purchase_grants_its_own_goods_once()
    {
        using var player = new Shopper();
        player.Faults.Rule = call => call.Operation == "Finish" ? Fault.Swallow
            : call.Operation == "Buy" && call.Target.EndsWith('1') ? Fault.Delay(60) : null;
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        player.Tap(Till, "Buy");
        player.Tap("PurchaseFailed", "OK");
        player.Tap(Shop, Shopper.Pack(2));
        player.Run(45);
        Assert.Equal((15, Till), (UserProfile.CoinBalance, Shopper.Top));

        player.Tap(Till, "Buy");
        player.Await("PurchaseSuccess");
        InAppDataManager.Instance.CompletePendingTransaction();
        player.Run(1);
        Assert.Equal((95, 2), (UserProfile.CoinBalance, ProfilePreferences.TotalInAppCount.Value));
        Assert.Equal(4, player.Faults.Calls.Count(call => call.Operation == "Finish"));
    }

    [Fact]
    public void A_receipt_stays_with_the_store_until_its_goods_are_on_the_disk()
    {
        using var player = new Shopper(isOnDisk: true);
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        player.Tap(Till, "Buy");
        _ = new Cuts(player.Host, changesBefore: 0);
        player.Run(3);
        Assert.Equal((15, 0), (UserProfile.CoinBalance, Finished()));
        player.Host.Files.Disk!.BeforeChange = _ => { };
        player.Run(12);
        Assert.Equal(1, Finished());

        int Finished() => player.Faults.Calls.Count(call => call.Operation == "Finish");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_bundle_arrives_once_wherever_the_disk_stops(bool isKilled)
    {
        using var player = new Shopper(isOnDisk: true);
        player.MeetOffer(Shopper.Pack(2));
        player.ToMap();
        var bundle = Shopper.Product("spuserofferbundle15");
        var offer = player.Cloud.Load(Tables.Offers, new(15))!;
        offer["BundleCoins"] = 777; // not what the catalogue says
        player.Cloud.Save(Tables.Offers, offer);

        for (var (bought, hasCut) = (1, true); hasCut; bought++)
        {
            player.ToMap();
            player.Sync();
            // it is the same offer each time, and must not end at the fifth purchase
            OfferController.Instance.Run(OfferController.Instance.Offer!, $"day {bought}", TimeSpan.Zero);
            var livesEnd =
                LifeController.Instance.IsInfiniteTimer ? LifeController.Instance.RefillTimer : player.Host.Clock.Utc;
            player.OpenShop();
            player.Tap(Shop, bundle.Price);
            player.Tap(Till, "Buy");
            player.Run(0.5);
            var cuts = new Cuts(player.Host, bought - 1);
            player.Run(2.5);
            hasCut = cuts.HasCut;
            if (isKilled)
            {
                cuts.Now();
                player.Start();
            }
            else
            {
                player.Host.Files.Disk!.BeforeChange = _ => { };
                player.Run(2);
            }

            player.Start();
            Assert.Equal((80 + 777 * bought, 2 * bought), (UserProfile.CoinBalance, UserProfile.GetPowerCount(1)));
            Assert.Equal(livesEnd.AddHours(2), LifeController.Instance.RefillTimer, TimeSpan.FromMinutes(1));
            Assert.All(
                (int[])
                [
                    UserProfile.PurchaseDetails.Count, ProfilePreferences.TotalInAppCount.Value,
                    UserProfile.LevelDetails.Sum(level => level.PurchaseCount),
                    UserProfile.Sessions.SessionDetails.Sum(session => session.TotalPurchase),
                    player.Cloud.ScanAll(Tables.Purchases).Count,
                ],
                count => Assert.Equal(bought + 1, count));
        }

        Assert.Equal("<Receipts />", player.Host.Files.Read("Receipts", text => text));
    }

    [Fact]
    public void A_gold_pack_needs_its_price_and_is_undone_when_the_cloud_stays_silent()
    {
        var gold = ShopScreen_Coins.ScreenName;
        using var player = new Shopper();
        StackManager.Instance.SpawnUIScreen<PowerPurchase>(window => window.PowerId = 1);
        player.Tap(PowerPurchase.ScreenName, "42");
        player.Await(gold);
        UserProfile.ResetCoins(46);
        player.Tap(gold, "47");
        player.Await(Shop);
        player.Host.Back();

        UserProfile.ResetCoins(230);
        LifeController.Instance.ReduceLife(2);
        player.Await(gold);
        player.Sync();
        var before = Owned();
        player.Faults.Rule = call => call.IsWrite && call.Rows[0].Int("Coin", -1) == 0 ? Fault.Delay(12) : null;
        player.Tap(gold, "230");
        player.Run(5);
        Assert.Equal((0, true), (UserProfile.CoinBalance, LifeController.Instance.IsInfiniteTimer));
        player.Tap("CommonPopup", "OK");
        player.Run(5);
        Assert.Equal(before, Owned());
        Assert.Equal(230, player.Cloud.Load(Tables.Profile, new(UserProfile.UniqueId))!.Int("Coin"));

        player.Faults.Rule = _ => null;
        UserProfile.ResetCoins(47);
        player.Tap(gold, "47");
        player.Tap(Purchase_Gold_Success.ScreenName, "OK");
        player.Await(gold);
        player.Host.Back();
        player.Await(EpisodeScreen.ScreenName);
        Assert.Equal(
            (0, 1, 0), (UserProfile.CoinBalance, UserProfile.GetPowerCount(4), ProfilePreferences.TotalInAppCount.Value));

        static object Owned() => (
            UserProfile.CoinBalance, UserProfile.SpentCoin, UserProfile.PurchasedCoin, UserProfile.GetPowerCount(7),
            LifeController.Instance.LivesCount, LifeController.Instance.IsInfiniteTimer);
    }

    [Fact]
    public void A_bundle_bought_for_a_missing_power_fills_the_panel_and_leads_back_into_the_level()
    {
        using var player = new Shopper();
        player.MeetOffer(Shopper.Pack(2));
        player.ToMap();
        var level = player.Play();
        UserProfile.ResetCoins(0);
        level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        player.Tap("PowerPurchase_Gameplay", "42");
        player.Buy(Shop, "$9.99");
        player.Tap("GamePlay", "2");
        Assert.Equal((PanelPower.Hammer, false), (level.PanelPowers.Armed, level.IsGamePaused));
    }

    [Fact]
    public void The_till_takes_taps_whoever_holds_the_gate_and_an_unknown_receipt_is_kept()
    {
        using var player = new Shopper();
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        player.Await(Till);
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true);
        player.Run(1);
        player.Host.TapText("Buy");
        InAppDataManager.Instance.Grant(new Receipt("7", "com.pellucida.quillberrydash.COINS1"));
        player.Run(3);
        Assert.Equal((15, 1), (UserProfile.CoinBalance, player.Faults.Calls.Count(call => call.Operation == "Finish")));
    }

    [Fact]
    public void Who_taps_twice_on_what_is_too_dear_comes_to_the_shop_and_not_to_the_till()
    {
        using var player = new Shopper();
        player.OpenShop();
        player.Await(Shop);
        var price = player.Host.Root.All<PriceButton>().First();
        var place = player.Host.View.ToPixels(price.WorldPosition);
        player.ToMap();
        player.Host.Tap(place.X, place.Y);
        StackManager.Instance.Obey(() => StackManager.Instance.OpenCoinShopScreen("BoostScreen0"));
        player.Run(0.5);
        player.Host.Tap(place.X, place.Y);
        player.Run(2);
        Assert.Equal(Shop, Shopper.Top);
    }

    [Fact]
    public void Without_a_store_the_shop_says_so_and_sells_nothing()
    {
        using var player = new Shopper(settings: [new("Services", "none"), new("CurrentSpecialEvent", "Easter2019")]);
        player.OpenShop();
        player.Tap(Shop, Shopper.Pack(1));
        player.Run(3);
        Assert.Equal((Shop, 6), (Shopper.Top, player.Host.Count("ui/button-grey")));
        Assert.Contains("No store is connected.", Written(StackManager.Instance.PeekScreen()!.Object));
    }

    [Fact]
    public void A_button_for_one_product_buys_it_from_any_window()
    {
        using var player = new Shopper();
        var window = StackManager.Instance.SpawnUIScreen("CommonPopup")!;
        PriceButton.IAPButton(new UiRect(window.Object), Shopper.Product("dash.coins2").Sku);
        player.Buy("CommonPopup", Shopper.Pack(2));
        Assert.Equal(80, UserProfile.CoinBalance);
    }

    private static IEnumerable<string> Written(GameObject shown) => shown is UiText text
        ? [text.Text]
        : shown.Children.OfType<GameObject>().SelectMany(Written);
}
