using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Events.Gifts;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Sections;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Store.OtherGames;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services;

namespace Marrowbloom.Game.Tests.Map;

public sealed class BusyMapTests
{
    public static TheoryData<int, int> Shapes =>
        new()
        {
            { 1080, 1920 }, { 1080, 2340 }, { 1536, 2048 }, { 1000, 1240 }, { 1100, 1080 },
            { 1920, 1080 }, { 2560, 1080 },
        };

    [Theory]
    [MemberData(nameof(Shapes))]
    public void No_button_at_the_side_covers_another_or_a_level_wherever_the_map_is_scrolled(int width, int height)
    {
        var (scroll, around) = Open("busy", width, height);
        Assert.Equal(8, around.All<EventButton>().Count);
        Assert.Single(around.All<SpotAdButton>());
        var gifts = scroll.All<LevelGiftButton>();
        Assert.Equal(3, gifts.Count);
        Assert.All(gifts, gift => Assert.DoesNotContain(scroll.All<LevelButton>(), level =>
            (gift.WorldPosition - level.WorldPosition).Length() < (BoxOf(gift).Size.X + BoxOf(level).Size.X) / 2));

        for (var level = 1; level <= Episodes.Drawn * Episodes.Levels; level++)
        {
            scroll.MoveEpisodeToLevel1(level);
            AssertClear(scroll.ButtonOf(level)!, around);
        }

        around.Host.Run(1); // the way back has come, too
        var boxes = around.All<GatedButton>().ConvertAll(BoxOf);
        Assert.All(boxes, box => Assert.Single(boxes, other => other.Touches(box)));
    }

    [Theory]
    [MemberData(nameof(Shapes))]
    public void The_buttons_of_an_event_leave_its_levels_free(int width, int height)
    {
        var (scroll, around) = Open("special", width, height);
        Assert.All(scroll.All<LevelButton>(), level => AssertClear(level, around));

        // a tournament's way is wider, but upright it stands still
        foreach (var look in (string[])["Level_5", "Level_10"])
        {
            (scroll, around) = Open(look, width, height);
            var boxes = Sides(around).Concat(around.All<TimePlate>()).Select(BoxOf).ToList();
            Assert.All(scroll.All<LevelButton>(), level =>
                Assert.DoesNotContain(boxes, box => box.Touches(BoxOf(level))));
        }
    }

    private static (EpisodeScrollManager Scroll, UiRect Around) Open(string look, int width, int height)
    {
        var host = new GameHost(new HostOptions { Device = new() { Width = width, Height = height } });
        host.Provide<IServices>(new GameServices { IsInline = true });
        GameStart.Prepare(host, [new("CurrentSpecialEvent", "Easter2019"), .. KeyManager.PackagedFields(host.Assets)]);
        var sample = SampleShow.All().Single(sample => sample.Name == $"{EpisodeScreen.ScreenName}:{look}");
        var map = SampleShow.Show(host, sample).Object;
        host.Run(sample.Seconds, 0.05);
        var around = map.Children.OfType<UiRect>().Single(child => child.Name == "Content");
        return (map.All<EpisodeScrollManager>().Single(), around);
    }

    // the counters' row lies across the whole map, which passes beneath it
    private static IEnumerable<UiRect> Sides(UiRect around) =>
        around.Children.OfType<UiRect>().Where(child => child.Name != "Buttons")
            .SelectMany(child => child.All<GatedButton>());

    private static void AssertClear(LevelButton level, UiRect around)
    {
        var (left, right) = (BoxOf(level).Least.X, BoxOf(level).Most.X);
        Assert.DoesNotContain(Sides(around).Select(BoxOf), side => side.Least.X < right && side.Most.X > left);
    }

    private static Box BoxOf(UiRect rect) => rect.Box.Under(rect.WorldMatrix);
}
