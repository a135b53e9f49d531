using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Game.Tests.Start;

namespace Marrowbloom.Game.Tests.Map;

public sealed class MapPlacesTests
{
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1080, 2340)]
    [InlineData(1920, 1080)]
    [InlineData(2048, 1536)]
    public void Buttons_come_and_go_and_never_crowd(int width, int height)
    {
        var (running, pressed) = (1, 0);
        var game = new MapGame(35, new DeviceFacts { Width = width, Height = height }, new FakeArea(() =>
        {
            var (places, time) = (MapPlaces.Instance, new Countdown(GameHost.Current.Root));
            time.Start(TimeSpan.FromDays(4));
            foreach (var number in Enumerable.Range(1, 10))
            {
                (number <= 7 ? places.LeftButtons : places.RightButtons).Add(new(
                    () => number <= running,
                    cell => new EventButton(cell, "icons/event-5", time, () => pressed = number).WithRank(() => 300 + number)));
            }

            places.TopButtons.Add(new(() => true, cell => _ = new RoundButton(cell, "ui/round-plain", 78, () => { })));
            places.CornerButtons.Add(new(() => true, cell => _ = new EventButton(cell, "icons/offer", () => { }, "Sale")));
        }));
        var map = game.Arrive().Object;
        Assert.Equal(2, map.All<EventButton>().Count);
        game.Scroll.MoveEpisodeToLevel1(1); // the way back shows, too
        running = 10;
        game.Host.Run(1);
        var content = map.Children.OfType<UiRect>().Single(child => child.Name == "Content");
        var boxes = content.All<GatedButton>().ConvertAll(button => button.Box.Under(button.WorldMatrix).Grown(new(-0.01f)));
        Assert.Equal(11, map.All<EventButton>().Count);
        Assert.All(boxes, box => Assert.Single(boxes, other => other.Touches(box)));
        Assert.Empty(LayoutCheck.Faults(content));

        game.Host.TapText("#307");
        game.Host.Run(0.2);
        Assert.Equal(7, pressed);
        UserProfile.TellRunningTheme(() => UserProfile.LevelFiveTheme);
        game.Host.Run(1);
        Assert.Empty(map.All<EventButton>());
    }

    [Fact]
    public void Things_come_and_go_with_their_sections()
    {
        var level = 12;
        var game = new MapGame(10, null, new FakeArea(() => MapPlaces.Instance.Things.Add(section =>
        {
            if (section.Has(level))
                _ = new PlayerPicture(section.On(level), 40) { Name = "Friend" };
        })));
        game.Arrive();
        Assert.Equal(game.Scroll.ButtonOf(12)!.WorldPosition, Assert.Single(Friends()).WorldPosition);
        game.Scroll.MoveEpisodeToLevel1(400);
        Assert.Empty(Friends());
        game.Scroll.MoveEpisodeToLevel1(10);
        Assert.Single(Friends());
        level = 40;
        MapPlaces.Instance.Redraw();
        Assert.Equal(game.Scroll.ButtonOf(40)!.WorldPosition, Assert.Single(Friends()).WorldPosition);

        List<UiRect> Friends() => game.Scroll.All<UiRect>().FindAll(thing => thing.Name == "Friend");
    }

    [Fact]
    public void An_arrival_waits_for_the_steps_and_then_asks_the_checks_in_their_order()
    {
        var game = new MapGame(10, null, new FakeArea(() =>
        {
            new EventPopup("Help", PopupPriority.GameUpdate, () => true).Checked(ArrivalCheck.LevelTournament);
            new EventPopup("Settings", PopupPriority.Sale, () => true).Checked(ArrivalCheck.Trophy);
            MapPlaces.Instance.BeforeTravel.Add(_ => Linger());
            MapPlaces.Instance.AfterTravel.Add(_ => Show());
        }));
        game.Arrive();
        Assert.Equal(("EpisodeScreen", false), (MapGame.Top, game.Host.Gate.IsOpen));
        foreach (var name in (string[])[FakeArea.Popup, "Settings", "Help"])
        {
            game.Host.Run(2);
            Assert.Equal(name, MapGame.Top);
            game.Host.Back();
        }

        static IEnumerator<Wait> Linger()
        {
            yield return Wait.Seconds(4);
        }

        static IEnumerator<Wait> Show()
        {
            yield return StackManager.Instance.SpawnUIScreen(FakeArea.Popup)!.Closed;
        }
    }

    [Theory]
    [InlineData("", "Help")]
    [InlineData(UserProfile.LevelFiveTheme, "Settings")]
    public void A_popup_that_opens_nothing_or_is_not_for_this_map_holds_nobody_up(string theme, string shown)
    {
        var game = new MapGame(10);
        game.Open();
        UserProfile.TellRunningTheme(() => theme);
        MapPopups.Instance.AddDetailsInPopupList(new("Quiet", PopupPriority.RuntimeCondition, () => { }));
        MapPopups.Instance.AddDetailsInPopupList(new("Help", PopupPriority.Sale));
        MapPopups.Instance.AddDetailsInPopupList(new("Settings", PopupPriority.Boost));
        game.Host.Run(3);
        Assert.Equal(shown, MapGame.Top);
    }
}
