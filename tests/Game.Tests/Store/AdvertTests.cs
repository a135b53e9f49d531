using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Adverts.Banners;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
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

        _device.Start(secondsLater: 24 * 3600);
        Ads.ShowRewardedVideAdGeneric(RewardKey.Coins);
        Assert.Equal(TipWindow.ScreenName, _device.Top);
    }

    [Fact]
    public void Two_hours_bring_three_of_the_house_s_interstitials()
    {
        var host = _device.Start().Host;
        var minutes = new List<int>();
        for (var minute = 0; minute < 120; minute += 2)
        {
            Ads.ShowGenericVideoAd();
            if (_device.Top == TipWindow.ScreenName)
                minutes.Add(minute);
            host.Frame(114);
            host.Run(6, 0.05);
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
            return StackManager.Instance.Find<GamePlayUI>()!.WorldPlaceOf(game.Level.Grid.Cells.First()).Y;
        }).ToList();

        Assert.True(heights[1] > heights[0]);
        Assert.Equal([64, 100, 180],
            new[] { 800, 1200, 1500 }.Select(h => BannerAdController.CalculateBannerHeight(320, h)));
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
    public void The_life_of_a_video_is_there_after_a_quit_before_its_heart_has_flown()
    {
        Start();
        LifeController.Instance.ReduceLife(5);
        _device.OpenMap();
        Ads.ShowRewardedVideAdGeneric(RewardKey.Life);
        _first.End(AdEnd.Completed);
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
