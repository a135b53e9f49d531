using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tests.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>What an area can add to a level and to the windows around it, without their knowing it.</summary>
public sealed class LevelPlacesTests : IDisposable
{
    private const string Winning = "moves 1\ngoals 2 blue\n\n112ooo\noooooo\noooooo";
    private const string Losing = "moves 1\ngoals 90 blue\n\n11oooo\noooooo\noooooo";

    private readonly List<string> _seen = [];
    private PlayedGame _game = null!;

    private static LevelPlaces Level => LevelPlaces.Instance;

    private static WindowPlaces Windows => WindowPlaces.Instance;

    private static StackManager Stack => StackManager.Instance;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(Winning, "LevelComplete")]
    [InlineData(Losing, "LevelFail")]
    public void Steps_come_at_the_opening_and_before_the_result(string sketch, string result)
    {
        Start(sketch, () =>
        {
            Level.Created.Connect(GameHost.Current.Root, flow => flow.Level.Gifts.Enqueue(Show("gift", isWindow: false)));
            Level.Opening.Add(_ => Show("second"), order: 2);
            Level.Opening.Add(_ => Show("first"), order: 1);
            Level.BeforeResult.Add(flow => Show(flow.IsWon ? "LevelComplete" : "LevelFail"));
            Level.QuestionAfterWin.Add(level => level == 12 ? FakeArea.Popup : null);
        });
        _game.Choose();
        _game.Host.TapText("Play");
        Dismiss();
        Dismiss();
        _game.Await(() => _game.Level.Input.IsOpen);
        Assert.Equal(["first", "second", "gift"], _seen);
        _game.Tap(new(0, 0));
        if (sketch == Losing)
            Dismiss("Rescue");
        Dismiss();
        _game.Await(result);
        Assert.Equal(result, _seen[^1]);
    }

    [Fact]
    public void An_event_chooses_the_booster_window_the_folder_and_the_result()
    {
        Start(Winning, () =>
        {
            LevelPlan.Instance.Series.Add(new Series(), order: -1);
            Level.BoosterWindow.Add(_ => null);
            Level.BoosterWindow.Add(_ => FakeArea.Boosters);
            Level.LoadingHint.Add(Mark("hint"));
            Level.Result.Add(flow => flow.IsWon ? LevelExit.ToMap : null);
        });
        UserProfile.TellRunningTheme(() => UserProfile.LevelFiveTheme);
        Stack.Find<EpisodeScreen>()!.OpenBoostScreen(5);
        Assert.Equal(FakeArea.Boosters, _game.Top);
        LevelOpening.SpawnGameplay(5);
        Assert.Equal((1, true), (_game.Level.MoveCount, LevelDifficultiesGetter.IsHard(5)));
        Assert.Equal(["hint"], _seen);
        _game.Await(() => _game.Level.Input.IsOpen);
        _game.Tap(new(0, 0));
        _game.Await("EpisodeScreen");
        Assert.Null(Stack.Find(FakeArea.Boosters));
        Assert.Null(UserProfile.GetLevelData(6, UserProfile.LevelFiveTheme));
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void Boards_cover_no_cell_and_stakes_show_where_the_level_could_be_lost(int width, int height)
    {
        Start("moves 1\ngoals 90 blue\n\n11" + string.Join('\n', Enumerable.Repeat("ooooooo", 9))[2..], () =>
        {
            Level.Boards.Add(new(() => true, cell => _ = new UiImage(cell, "ui/well") { Size = cell.Size, Name = "Stars" }));
            EventStakes.Instance.Add(_ => ("ui/trophy", "2/5"));
            Windows.InPlaceOfGoals.Add(Mark("strip"));
        });
        _game.Host.Resize(width, height);
        _game.Host.Run(3);
        _game.Play();
        var board = Stack.PeekScreen()!.Object.All<UiImage>().Single(image => image.Name == "Stars");
        var top = _game.Level.Grid.UsableCells.Max(
            cell => _game.Level.Object.ToWorld(_game.Level.Grid.PlaceOf(cell) + new Vector2(0.5f)).Y);
        Assert.True(top < board.Box.Under(board.WorldMatrix).Least.Y);
        foreach (var name in (string[])["QuitConfirm-Level", "NewRescue-Objective"])
        {
            Stack.SpawnUIScreen(name);
            Assert.Equal((1, 1), (_game.Host.Count("ui/trophy"), _game.Host.Count("icons/share")));
        }
    }

    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1920, 1080)]
    public void Windows_make_room_for_what_is_added_and_follow_when_it_goes(int width, int height)
    {
        var isShown = true;
        var button = new Addition(
            () => isShown, parent => _ = new RoundButton(parent, "ui/round-plain", 96, () => { }, "icons/share"));
        Start(Losing, () =>
        {
            Windows.MenuButtons.Add(button);
            Windows.SettingsRows.Add(button);
            foreach (var places in (SheetPlaces[])[Windows.Booster, Windows.Won, Windows.Lost, Windows.Offer, Windows.Lives])
            {
                places.Rows.Add(button);
                places.Buttons.Add(button);
                places.Below.Add(button);
                places.Below.Add(button); // there is room for one
            }
        });
        _game.Host.Resize(width, height);
        foreach (var (name, count) in new[]
        {
            ("MainMenu", 1), ("Settings", 1), ("BoostScreen", 3), ("LevelComplete", 3), ("LevelFail", 3),
            ("NewRescue-Objective", 3), ("Life-Refill", 3),
        })
        {
            isShown = true;
            var window = Stack.SpawnUIScreen(name)!;
            _game.Host.Run(2);
            Assert.Equal((name, count), (name, _game.Host.Count("icons/share")));
            Assert.Empty(LayoutCheck.Faults(window.Object));
            isShown = false;
            _game.Host.Run(0.5);
            Assert.Equal((name, 0), (name, _game.Host.Count("icons/share")));
            Stack.Take(window);
        }
    }

    [Fact]
    public void The_offer_comes_back_once_after_the_last_selling_window()
    {
        Start(Losing, () => { });
        _game.Play();
        _game.Tap(new(0, 0));
        _game.Await("Rescue");
        UserProfile.ResetCoins(0);
        _game.Host.Run(1);
        _game.Host.TapText("+5 moves");
        _game.Await("ShopScreen");
        Stack.PeekScreen()!.Close();
        Stack.SpawnUIScreen(FakeArea.Sale);
        _game.Host.Run(2);
        Assert.Equal((FakeArea.Sale, true), (_game.Top, _game.Level.IsGamePaused));
        Dismiss(FakeArea.Sale);
        Dismiss("Rescue");
        _game.Await("LevelFail");
        Assert.Null(Stack.Find("Rescue"));
    }

    private void Start(string sketch, Action takePlaces) => _game = new PlayedGame(12, sketch, new FakeArea(takePlaces));

    private Addition Mark(string name) => new(() => true, parent =>
    {
        _seen.Add(name);
        _ = new UiImage(parent, "icons/share");
    });

    private IEnumerator<Wait> Show(string name, bool isWindow = true)
    {
        _seen.Add(name);
        yield return isWindow ? Stack.SpawnUIScreen(FakeArea.Popup)!.Closed : Wait.Seconds(1);
    }

    private void Dismiss(string window = FakeArea.Popup)
    {
        _game.Await(window);
        _game.Host.Run(3);
        Assert.Equal(window, _game.Top);
        var shown = Stack.PeekScreen()!;
        _game.Host.Back();
        Assert.False(shown.IsOpen);
    }

    private sealed class Series : ILevelSeries
    {
        public string Theme => UserProfile.LevelFiveTheme;

        public int LastLevel => 5;

        public string PathOf(int level) => $"Level-{level + 7}";

        public bool IsHard(int level) => level == 5;
    }
}
