using Marrowbloom.Game.App.Outside.Adverts;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Store.Adverts;

namespace Marrowbloom.Services.Local.HouseAdverts;

/// <summary>Tips of the game's own in place of the adverts of both networks.</summary>
internal sealed class HouseFeature : LocalFeature
{
    public override IEnumerable<WindowSample> Samples =>
    [
        .. HouseTip.All.Select((tip, i) => new WindowSample<TipWindow>(TipWindow.ScreenName, window => window.Tip = tip)
        {
            Look = i == 0 ? "" : $"{i + 1}",
        }),
        new(EpisodeScreen.ScreenName, SampleStage.Empty)
        {
            Look = "banner", Seconds = 4, Before = ShowBanners,
        },
    ];

    public override void Join(LocalSide side)
    {
        var network = new HouseNetwork(side.Context.Host);
        side.Ports = side.Ports with { FirstAdverts = network, SecondAdverts = network };
    }

    public override void AddWindows(StackManager stack) => stack.Register<TipWindow>();

    private static void ShowBanners()
    {
        AdmobAds.Instance.Banners.ShowCorner(BannerPlace.TopLeft);
        AdmobAds.Instance.Banners.ShowBoxBanner(3);
    }
}
