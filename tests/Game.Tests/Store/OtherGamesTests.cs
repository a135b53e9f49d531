using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Spare.Parts;
using Marrowbloom.Game.Store.OtherGames;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Game.Tests.Store;

public sealed class OtherGamesTests : IDisposable
{
    private readonly Browser _browser = new();
    private readonly Device _device;

    public OtherGamesTests() => _device = new Device { Shell = _browser };

    private GameHost Host => _device.Host;

    public void Dispose() => _device.Dispose();

    [Fact]
    public void The_bubble_takes_the_games_in_turns_and_no_child_sees_it()
    {
        Publish(4, ("B", "b.png"), ("A", "a.png"), ("C", "c.png"), ("Unlisted", "u.png"));
        var seen = Enumerable.Range(0, 4).Select(_ =>
        {
            _device.OpenMap();
            var game = SpotAdsManager.Instance is { IsOnMap: true } spotAds ? spotAds.Displayed!.GameName : "none";
            Host.Back();
            _device.Sync();
            return game;
        });
        Assert.Equal("A B C A", string.Join(' ', seen));

        _device.OpenMap();
        Host.Run(3);
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => BytesOfSomeFrames()));
        Constants.IsAgeAbove13 = false;
        Assert.False(SpotAdsManager.Instance.IsOnMap);
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("store.invalid", "https://store.invalid/store/apps/details?id=a%26b")]
    public void Bad_pictures_leave_the_other_rows_and_a_tap_is_counted_once(string storeHost, string? link)
    {
        _device.Settings.Add(new("StoreHost", storeHost));
        Publish(9, ("A", "../x.png,missing.png"), ("B", "broken.png,b.png"), ("C", "broken.png"));
        _device.OpenMap();
        LifeController.Instance.ReduceLife(5);
        CloseLives();
        Assert.Equal("TryOtherGameScreen", _device.Top);
        Assert.Equal(1, Host.Count("b.png"));
        Host.TapText("Download");
        Host.Run(2);

        Assert.Equal(link, _browser.Opened.SingleOrDefault());
        var row = _device.Cloud.Load(Tables.SpotAds, new(UserProfile.UniqueId))!;
        Assert.Equal((1, 1), (row.Int("PopupViewedFromEpisode"), row.Int("b.png")));
        CloseLives();
        Assert.Equal("EpisodeScreen", _device.Top);
    }

    [Fact]
    public void A_highlighted_bubble_shines_for_two_seconds_in_nine_and_comes_to_rest_after_swelling()
    {
        var bubble = new SpotAdButton(_device.Start().Host.Root);
        bubble.Run(bubble.AnimateButton(isFromEnable: true));
        bubble.Run(bubble.HightlightSpotAdButton());
        var seconds = Enumerable.Range(0, 12).Select(second =>
        {
            Host.Run(second == 0 ? 0.2 : 1, 0.02);
            var shines = bubble.All<UiImage>().Exists(image => image.Sprite?.Name == "shop/rays");
            return bubble.Face.Scale.X > 1 ? 'O' : shines ? '*' : '.';
        });
        Assert.Equal(".*O.......**", string.Concat(seconds));
    }

    [Fact]
    public void The_strip_turns_back_and_forth_and_a_swipe_does_not_change_its_way()
    {
        _device.Start().Settle();
        var strip = new TryOtherGameSwip(Host.Root, new(100), 3);
        var pages = Enumerable.Range(0, 5).Select(_ => Turned()).ToList();
        strip.OnSwipe(-1);
        Assert.Equal([1, 2, 1, 0, 1, 0, 1], [.. pages, strip.Page, Turned()]);

        int Turned()
        {
            Host.Run(5.1, 0.05);
            return strip.Page;
        }
    }

    [Fact]
    public void Local_banners_come_in_whole_pairs_and_their_taps_are_counted_in_one_row()
    {
        _device.Start().Settle();
        var banners = new LocalBanners();
        banners.CheckAndLoadBanners(
            ["qv-big-x-2.png", "qv-small-x-2.png", "half-big-x-1.png", "odd.png"], _ => Host.Assets.Sprite("ui/coin"));
        banners.ShuffleLocalBanner();
        Assert.Equal("qv", banners.LastShowedBanner?.GameTitle);
        banners.RemoveClickedBanner();
        Assert.Null(banners.LastShowedBanner);

        SpotAdRecords.UpdateCrossPlatformAdsData("qv", 2, "EpisodeBanner", 1);
        SpotAdRecords.UpdateCrossPlatformAdsData("qv", 2, "LevelComplete", 1);
        SpotAdRecords.UpdateCrossPlatformAdsStatus("qv");
        SpotAdRecords.UpdateCrossPlatformAdsStatus("half");
        Host.Run(1);
        var row = Assert.Single(_device.Cloud.ScanAll(Tables.CrossPlatformBanners));
        Assert.Equal((2, 1, 1), (row.Int("Banner2"), row.Int("EpisodeClick"), row.Int("DownloadStatus")));
    }

    [Fact]
    public void A_changing_picture_shows_its_first_image_only_once()
    {
        _device.Start();
        var image = new UiImage(Host.Root);
        var banner = image.Add(new ChangeCpImage(image,
            [.. Enumerable.Range(1, 3).Select(i => Host.Assets.Sprite($"ui/coins-{i}")!)], ""));
        Assert.Equal("12323", string.Concat(Enumerable.Range(0, 5).Select(_ =>
        {
            Host.Run(2.05);
            return image.Sprite!.Name[^1];
        })));

        banner.CpAd();  // no store is set
        Assert.NotNull(Toast.Shown);
    }

    private long BytesOfSomeFrames()
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 20; frame++)
            Host.Step();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private void CloseLives()
    {
        StackManager.Instance.SpawnUIScreen("Life-Refill");
        Host.Run(1);
        Host.TapPicture("ui/round-close");
        Host.Run(1);
    }

    private void Publish(int level, params (string Name, string Banners)[] games)
    {
        _device.Start().Settle();
        Device.Reach(level);
        var objects = _device.Side.Cloud.Objects;
        var picture = objects.Get("marrowbloom", "avatars/1.png", EncodedPicture.MostBytes);
        var folder = Location.SpotAds("banners&icons");
        foreach (var name in new[] { "a.png", "b.png", "c.png", "u.png", "broken.png" })
            objects.Put(folder.Bucket, folder.KeyOf(name), name == "broken.png" ? picture[..30] : picture);
        _device.Cloud.Save(Tables.OtherGames, new Row { ["GameName"] = "MWB", ["OtherGamePriority"] = "A,B,C" });
        foreach (var (name, banners) in games)
        {
            _device.Cloud.Save(
                Tables.OtherGames, new Row { ["GameName"] = name, ["PackageName"] = "a&b", ["BannerName"] = banners });
        }

        _device.Sync();
        _device.Settle();
    }

    private sealed class Browser : IShell
    {
        public List<string> Opened { get; } = [];

        public string Clipboard { get; set; } = "";

        public bool OpenLink(string link)
        {
            Opened.Add(link);
            return true;
        }

        public void CloseWindow()
        {
        }
    }
}
