using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Spare.Rules;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Adverts.Banners;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Social;
using Marrowbloom.Services.Local.HouseAdverts;

namespace Marrowbloom.Game.Tests.Store;

/// <summary>Which network shows what, and what that pays.</summary>
public sealed class AdvertTests : IDisposable
{
    private readonly FakeNetwork _first = new();
    private readonly FakeNetwork _second = new();
    private readonly Device _device = new();

    private static Admanager Ads => Admanager.Instance;

    public void Dispose() => _device.Dispose();

    [Fact]
    public void Only_a_completed_video_pays_and_only_by_its_own_key()
    {
        Start();
        var heard = new List<RewardKey>();
        AdMobController.Instance.OnAdVideoCompleted.Connect(_device.Host.Root, heard.Add);
        LifeController.Instance.ReduceLife(3);
        var coins = UserProfile.CoinBalance;

        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
        Ads.ShowGenericVideoAd();
        Assert.Single(_first.Shown);
        _first.End(AdEnd.Completed);
        Assert.Equal((coins + 5, 0), (UserProfile.CoinBalance, heard.Count));

        Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
        _first.End(AdEnd.Skipped);
        Ads.ShowGenericVideoAd();
        _first.End(AdEnd.Completed);
        Assert.Empty(heard);

        AdmobAds.Instance.RemoveAds(true);
        Ads.ShowGenericVideoAd();
        Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
        _first.End(AdEnd.Completed);
        Assert.Equal([RewardKey.Life], heard);
        Assert.Equal((3, 1), (LifeController.Instance.LivesCount, ProfilePreferences.TotalAdsShown.Value));
        Assert.Empty(_second.Shown);

        _device.Host.Run(2);
        var row = _device.Cloud.Load(Tables.Ads, new("ConditionalAds"))!;
        Assert.Equal((1, 1), (row.Int("TotalAdCompleted"), row.Int("LifeScreen")));
        Assert.Equal(1, _device.ProfileRow!.Int("TotalAdsShown"));
    }

    [Fact]
    public void The_second_network_stands_in_and_a_network_that_failed_is_asked_again()
    {
        Start();
        _first.Fails = true;
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        _device.Host.Run(0.2);
        _second.Fails = true;
        _second.End(AdEnd.Skipped);

        _first.Fails = false;
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Equal("No video just now. Try later.", Toast.Shown?.Text.Text);
        _device.Host.Run(0.2);
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Single(_first.Shown);
    }

    [Fact]
    public void A_silent_network_holds_no_window_and_gives_way_to_the_other_and_its_late_video_still_pays()
    {
        Start();
        LifeController.Instance.ReduceLife(5);
        _device.OpenMap();
        _device.Open("Life-Refill");
        _device.Tap("Watch");
        _device.Host.Back();
        _device.Host.Run(Gateway.Patience, 0.05);
        Assert.Equal(("EpisodeScreen", 0), (_device.Top, LifeController.Instance.LivesCount));

        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Single(_second.Shown);
        _first.End(AdEnd.Completed);
        Assert.Equal((1, true), (LifeController.Instance.LivesCount, Ads.IsShowing));
    }

    [Fact]
    public void A_gift_box_without_a_reward_goes_by_itself()
    {
        Start();
        _device.OpenMap();
        _device.Open("WatchVideoReward");
        _device.Host.Run(1);
        Assert.Equal(("EpisodeScreen", true), (_device.Top, _device.Host.Gate.IsOpen));
    }

    [Fact]
    public void A_session_s_videos_are_counted_for_buyers_only_and_no_cap_stops_one()
    {
        Start();
        var videos = AdMobController.Instance;
        AdPreferences.LifeVideoCount.Value = 1;
        videos.UpdateAdsCount();
        for (var video = 0; video < 3; video++)
        {
            Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
            _first.End(AdEnd.Completed);
            UserProfile.UpdateTotalInAppCount();
        }

        Assert.Equal((1, 2), (videos.MaxAdsInSession.Life, videos.ShownCount(RewardKey.Life)));
        _device.Host.Away(24 * 3600);
        Assert.Equal((0, 3), (videos.ShownCount(RewardKey.Life), ProfilePreferences.TotalAdsShown.Value));
    }

    [Fact]
    public void Consent_and_removal_outlast_the_run()
    {
        Start();
        AdmobAds.SetUserConsent(accept: true);
        Assert.Equal(UserConsent.Unset, AdmobAds.GetConsent(AdPreferences.CcpaConsent));
        AdmobAds.SetCCPAConsent(accept: false);
        AdmobAds.Instance.RemoveAds(true);
        Start();
        Assert.Equal(
            (UserConsent.Accept, UserConsent.Deny, false),
            (AdmobAds.GetConsent(AdPreferences.UserConsent), AdmobAds.GetConsent(AdPreferences.CcpaConsent),
                AdmobAds.CanShowAds));
    }

    [Fact]
    public void The_house_pays_after_six_seconds_runs_dry_after_ten_films_and_repeats_no_tip()
    {
        var host = _device.Start().Settle().Host;
        var coins = UserProfile.CoinBalance;
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        host.Run(5.9);
        host.Back();
        host.Run(1);
        Assert.Equal(coins, UserProfile.CoinBalance);

        HouseTip? last = null;
        for (var film = 0; film < 12; film++)
        {
            Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
            if (StackManager.Instance.Find<TipWindow>() is { } window)
            {
                Assert.NotEqual(last, window.Tip);
                last = window.Tip;
            }

            host.Run(film < 10 ? 6.5 : 0.5, 0.05);
        }

        Assert.Equal(coins + 50, UserProfile.CoinBalance);
        Assert.NotNull(Toast.Shown);

        host.Away(24 * 3600);
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Equal(TipWindow.ScreenName, _device.Top);

        _device.Start(secondsLater: 24 * 3600);
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Equal(TipWindow.ScreenName, _device.Top);
    }

    [Fact]
    public void Coins_of_a_video_fly_to_the_counter_of_the_map_and_are_counted_there()
    {
        Start();
        _device.OpenMap();
        var (host, coins) = (_device.Host, UserProfile.CoinBalance);
        var atRest = host.Count("ui/coin");
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        _first.End(AdEnd.Completed);
        host.Run(0.6);
        Assert.Equal((atRest + 5, true), (host.Count("ui/coin"), host.Says($"{coins}")));
        host.Run(1.5);
        Assert.Equal((atRest, true), (host.Count("ui/coin"), host.Says($"{coins + 5}")));
    }

    [Fact]
    public void Two_hours_of_play_bring_three_of_the_house_s_interstitials()
    {
        var host = _device.Start().Host;
        host.Away(7200);
        var minutes = new List<int>();
        for (var minute = 0; minute < 120; minute += 2)
        {
            Ads.ShowGenericVideoAd();
            if (_device.Top == TipWindow.ScreenName)
                minutes.Add(minute);
            host.Run(120, 0.05);
        }

        Assert.Equal(3, minutes.Count);
        Assert.All(minutes.Zip(minutes.Prepend(0)), pair => Assert.True(pair.First - pair.Second >= 30));
    }

    [Fact]
    public void A_level_makes_room_for_a_banner_only_where_one_is_available()
    {
        var heights = new[] { false, true }.Select(isAvailable =>
        {
            using var game = new PlayedGame(12, "moves 5\ngoals 90 blue\n\n112ooo\noooooo");
            BannerAdController.Instance.IsBannerAvaiable = isAvailable;
            var mark = new UiRect(game.Host.Root);
            BannerAdPlaceMaker.ForSize(mark, (new(1), new(2)), (new(3), new(4)));
            game.Play();
            Assert.Equal(isAvailable ? 1 : 2, mark.Size.X);
            return StackManager.Instance.Find<GamePlayUI>()!.PlaceOf(game.Level.Grid.Cells.First()).Y;
        }).ToList();

        Assert.True(heights[1] > heights[0]);
        Assert.Equal([64, 100, 180],
            new[] { 800, 1200, 1500 }.Select(h => BannerAdController.CalculateBannerHeight(320, h)));
    }

    [Fact]
    public void A_slot_holds_one_banner_and_removing_adverts_empties_the_corners_for_good()
    {
        Start();
        var slots = AdmobAds.Instance.Banners;
        slots.ShowCorner(BannerPlace.TopRight);
        slots.ShowCorner(BannerPlace.TopRight);
        slots.ShowBoxBanner(2);
        slots.ShowBoxBanner(9);
        var box = (BannerPlace.Top, BannerSize.MediumRectangle);
        Assert.Equal([(BannerPlace.TopRight, BannerSize.Banner), box], _first.Banners);

        AdmobAds.Instance.RemoveAds(true);
        slots.ShowCorner(BannerPlace.BottomLeft);
        Assert.Equal([box], _first.Banners);
        slots.HideBoxBanner();
        Assert.Empty(_first.Banners);
    }

    [Fact]
    public void A_part_moves_out_of_a_banner_s_way_after_its_delay_and_only_upright()
    {
        using var game = new PlayedGame(12, "moves 5\ngoals 90 blue\n\n112ooo\noooooo");
        var (banners, part) = (BannerAdController.Instance, new UiRect(game.Host.Root));
        banners.UpdateInYAxis = 5;
        banners.BannerAdLoadedEvent();
        BannerAdPlaceMaker.PositionShift(part, (new(0, 100), new(0, 10)), new(0, 20), delay: 0.5);
        game.Choose();
        Assert.Equal(10, part.Position.Y);
        game.Play();
        game.Host.Run(1);
        Assert.Equal(105, part.Position.Y);

        game.Host.Resize(1280, 960);
        Assert.Equal(105, part.Position.Y);
        game.Host.Run(1);
        Assert.Equal((20, 10), (part.Position.Y, banners.DisplayScreenInch));
    }

    [Fact]
    public void The_lock_for_banners_turns_a_wide_picture_upright()
    {
        var host = _device.Start().Settle().Host;
        host.Resize(1920, 1080);
        host.Run(1);
        BannerAdController.Instance.EnableAdMob();
        host.Run(6);
        Assert.True(host.View is { IsPortrait: true, HasMargins: true });
    }

    [Fact]
    public void The_life_of_a_video_is_there_after_a_kill_before_its_heart_has_flown()
    {
        Start();
        LifeController.Instance.ReduceLife(5);
        _device.OpenMap();
        Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
        _first.End(AdEnd.Completed);
        _ = new Cuts(_device.Host, 0);
        _device.Start();
        Assert.Equal(1, LifeController.Instance.LivesCount);
    }

    [Fact]
    public void A_player_is_counted_once_for_each_condition_and_no_counter_is_reset()
    {
        Start();
        AdsData.UpdateAdViewData(AdResponse.Failed, AdPlacement.Other);
        for (var i = 0; i < 2; i++)
        {
            AdsData.CheckAdsConditionsTable();
            AdsData.UpdateAdsAffectedUsers();
            _device.Host.Run(1);
        }

        var row = _device.Cloud.Load(Tables.Ads, new("ConditionalAds"))!;
        string[] counters = ["UsersAvailableForAds", "TotalAffectedUsers", "TotalAdFailed", "TotalAdClicked"];
        Assert.Equal([1, 1, 1, 0], counters.Select(name => row.Int(name, -1)));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(3, true)]
    public void The_quiet_days_after_a_purchase_end_and_are_forgotten(int days, bool areOver)
    {
        Start();
        PurchaseGrant.InAppPurchasedDay.Value = StoredText.Of(_device.Host.Clock.Local.AddDays(-days));
        Assert.Equal(areOver, AdMobController_Interstitial.IsDayHigherFromLastPurchase());
        Assert.Equal(!areOver, PurchaseGrant.InAppPurchasedDay.IsSet);
        Assert.False(AdMobController_Interstitial.IsShowInterstitialInLevel());
    }

    private void Start()
    {
        _device.Rewire = (ports, _) => ports with { FirstAdverts = _first, SecondAdverts = _second };
        _device.Start().Settle();
    }
}
