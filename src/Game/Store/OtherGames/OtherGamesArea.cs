using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.OtherGames;
using Marrowbloom.Game.Store.Lives;

namespace Marrowbloom.Game.Store.OtherGames;

/// <summary>Our other games, if an operator has published any: a bubble on the map and the list behind it.</summary>
internal sealed class OtherGamesArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(TryOtherGameScreen.ScreenName) { Before = PublishSamples },
        new(TryOtherGameScreen.StripName) { Before = PublishSamples },
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Look = "bubble", Before = PublishSamples, Seconds = 6 },
    ];

    public override void AddManagers(GameObject managers)
    {
        managers.Add<SpotAdsManager>();
        UserProfile.SpotAds = managers.Add<CrossPromotionBannerManager>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register(TryOtherGameScreen.ScreenName, () => new TryOtherGameScreen(isStrip: false));
        stack.Register(TryOtherGameScreen.StripName, () => new TryOtherGameScreen(isStrip: true));
    }

    public override void TakePlaces(GameObject managers)
    {
        var spotAds = SpotAdsManager.Instance;
        MapPlaces.Instance.CornerButtons.Add(new(() => spotAds.IsOnMap, cell => _ = new SpotAdButton(cell)));
        DataBaseManager.SyncCompleted.Add(SyncStep.SpotAdBanners, SpotAdBanners.CheckForSpotAdBanners);
        StackManager.Instance.OnScreenStatusUpdatedEvent.Connect(managers, status =>
        {
            if (status is { IsSpawned: false, Window: LifeScreen lives })
                OfferInPlaceOfLives(lives);
        });
    }

    public override void Load()
    {
        SpotAdBanners.ClearOldPictures();
        UserProfile.FillSpotAdPriorityList();
    }

    /// <summary>Three games with pictures out of the game's own.</summary>
    private static void PublishSamples()
    {
        const string Packaged = "local/objects/marrowbloom";
        (string Name, string Icon, string Banner)[] games =
        [
            ("Hive", "icons/avatar-bee", "sample-banners/Hive"),
            ("Pond", "icons/avatar-frog", "sample-banners/Pond"),
            ("Hedge", "icons/avatar-robin", "sample-banners/Hedge"),
        ];
        Constants.IsAgeAbove13 = true;
        UserProfile.AddDataToSpotAdXML(games.Select((game, i) =>
            new OtherGamesBanner { ID = i + 1, GameName = game.Name, IconName = game.Icon, BannerName = game.Banner }));
        var assets = GameHost.Current.Assets;
        CrossPromotionBannerManager.Instance.LoadSpotAdSprites(name =>
            assets.Has($"{Packaged}/{name}")
                ? EncodedPicture.ToSprite(assets.Data($"{Packaged}/{name}")!, name)
                : assets.Sprite(name));
        SpotAdsManager.Instance.FillSpotAdListData();
    }

    /// <summary>Only when the lives screen first closes in a run, on a player who leaves it without a life.</summary>
    private static void OfferInPlaceOfLives(LifeScreen lives)
    {
        var wasClosed = ProfilePreferences.ClickedCinderholmLifeController;
        if (!wasClosed.Value && lives.IsCloseButtonPress && UserProfile.IsMainMap && Gateway.IsOnline
            && LifeController.Instance.LivesCount == 0 && SpotAdsManager.Instance.IsDisplaySpotAds)
            StackManager.Instance.SpawnUIScreen<TryOtherGameScreen>();
        wasClosed.Value = true;
    }
}
