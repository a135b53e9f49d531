/*
 * Connects adverts to the rest of the game, which reaches them through lists of buttons, signals
 * and row suppliers. AddManagers creates the managers, AddWindows registers the popups, and
 * TakePlaces hooks both into screens, levels and the cloud row. TakePlaces reads the managers'
 * instances, so AddManagers has to come first. Samples gives SampleShow the states worth seeing.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Store.Adverts.Banners;
using Marrowbloom.Game.Store.Adverts.Videos;

namespace Marrowbloom.Game.Store.Adverts;

/// <summary>
/// Videos that earn a booster, a life, moves or coins; interstitials above the results; room for banners.
/// </summary>
internal sealed class AdvertsArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new WindowSample<WatchVideoReward>(WatchVideoReward.ScreenName, gift => gift.Source = RewardKey.Life)
        {
            Seconds = 1.3,
        },
        new(VideoButtonHelp.ScreenName) { Before = OpenBoosters },
        new(RescueVideoError.ScreenName, SampleStage.OutOfMoves),
        new WindowSample<BoostScreen_WatchVideo>(BoostScreen_WatchVideo.ScreenName, _ => { }),
        new WindowSample<BoostScreen_WatchVideo>(
            BoostScreen_WatchVideo.ScreenName, popup => popup.IsWatchVideoScreen = false) { Look = "thanks" },
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "coins", Before = PayCoins, Seconds = 4.2 },
    ];

    public override void AddManagers(GameObject managers)
    {
        managers.Add<AdmobAds>();
        managers.Add<AdMobController>();
        managers.Add<Admanager>();
        managers.Add<BannerAdController>();
        managers.Add<BoosterVideo>();
        managers.Add<LifeVideo>();
        managers.Add<RescueVideo>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<WatchVideoReward>();
        stack.Register<VideoButtonHelp>();
        stack.Register<RescueVideoError>();
        stack.Register<BoostScreen_WatchVideo>();
    }

    public override void TakePlaces(GameObject managers)
    {
        var windows = WindowPlaces.Instance;
        windows.Booster.Buttons.Add(BoosterVideo.Instance.Button);
        windows.Lives.Buttons.Add(LifeVideo.Instance.Button);
        windows.OtherWaysToGoOn.Add(RescueVideo.Instance.Button);
        // Availability is passed as a function, so it can be asked anew rather than fixed at
        // start.
        MapPlaces.Instance.TopButtons.Add(new(() => AdMobController.IsAdAvailable, AddCoinVideo));
        LevelPlaces.Instance.Created.Connect(managers, flow => flow.Object.Add(new LevelBanner()));
        StackManager.Instance.Opened.Connect(managers, InterstitialDisplay);

        var row = DataBaseManager.ProfileRow;
        // The level must lie above the cap, not on it: with a cap of 10, a player at level 10
        // gives 0 and one at 11 gives 1, provided adverts are enabled.
        row.Supply("ShowAds", () => AdMobController.CheckIfAdsToBeServed() ? 1 : 0);
        row.Supply("AvgAdsPerSession", () => AdMobController.GetAvgAdsPerSession());
        row.Supply(
            "IsAdEnabledFromServer", () => AdMobController.Instance.IsAdvertEnabledFromServer ? 1 : 0, _ => null);
        // A row without the value reads as 1, which leaves the switch on; any number but 1 turns
        // it off.
        row.Merged.Connect(managers, news =>
            AdMobController.Instance.IsAdvertEnabledFromServer = news.Row.Int("IsAdEnabledFromServer", 1) == 1);
    }

    /// <summary>
    /// Open calls this before it spawns the map, hence the delay: the payment looks for a visible
    /// map to receive the coins, and without one only plays a sound.
    /// </summary>
    private static void PayCoins() =>
        Admanager.Instance.After(3.4, () => Admanager.RewardOfRewardedVideo(RewardKey.Coins));

    /// <summary>
    /// Runs the host for 0.7 seconds so that the booster screen has time to come in before the hint
    /// opens over it.
    /// </summary>
    private static void OpenBoosters() => StackManager.Instance.SpawnUIScreen<BoostScreen>()!.Host.Run(0.7);

    private static void AddCoinVideo(UiRect cell) =>
        _ = new VideoButton(cell, 68, "ui/coin", $"+{Admanager.CoinsForVideo}", ShowRewardAd);

    private static void ShowRewardAd() => Admanager.Instance.ShowRewardedVideAdGeneric(RewardKey.Coins);

    /// <summary>
    /// Hears of each opened window and acts only on the two results of a level. The banner is
    /// requested at once, the interstitial after a short delay.
    /// </summary>
    private static void InterstitialDisplay(Window window)
    {
        if (window is not (LevelComplete or LevelFail))
            return;
        BannerAdController.Instance.RequestIfWanted();
        window.After(window is LevelComplete ? 0.5 : 0.4, () =>
        {
            // The player may have left the result during the delay; an interstitial would then
            // cover whatever came next.
            if (window.IsOpen)
                Admanager.Instance.ShowGenericVideoAd();
        });
    }
}
