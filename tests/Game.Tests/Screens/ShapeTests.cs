using System.Numerics;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Pause;
using Marrowbloom.Game.Screens.Purchase;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tests.Tutorials;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>How popups and the level's display use windows of any shape.</summary>
public sealed class ShapeTests
{
    [Theory]
    [InlineData(540, 960, false)]
    [InlineData(1040, 1000, false)]
    [InlineData(1280, 960, true)]
    [InlineData(1900, 400, true)]
    public void A_sheet_stands_whole_after_a_moment_and_clear_of_the_coins(int width, int height, bool isWide)
    {
        var host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = width, Height = height } });
        GameStart.Prepare(host);
        foreach (var name in new[] { BoostScreen.ScreenName, PowerPurchaseGameplay.ScreenName })
        {
            var window = StackManager.Instance.SpawnUIScreen(name)!.Object;
            host.Run(0.32);
            var sheet = window.All<Sheet>().Single();
            var (about, choices) = (Seen(sheet.About), Seen(sheet.Choices));
            Assert.False(about.Touches(choices));
            Assert.Equal(isWide, about.Least.Y == choices.Least.Y && about.Most.Y == choices.Most.Y);
            Assert.All(window.All<GatedButton>(), button => Assert.Equal(1, button.Scale.X, 0.01f));
            var coins = Seen(window.All<CoinCounter>().Single());
            Assert.False(coins.Touches(Seen(sheet)) || coins.Touches(Seen(window.All<TitleRibbon>().Single())));
            Assert.True(Seen(sheet).Least.Y > -GameView.WorldHeight / 2);
        }
    }

    [Theory]
    [InlineData(1040, 1000, 9, 9, 0.6f)]
    [InlineData(1000, 1040, 9, 9, 0.6f)]
    [InlineData(540, 960, 9, 9, 0.9f)]
    [InlineData(768, 1024, 9, 9, 0.6f)]
    [InlineData(1900, 1040, 7, 6, 0.9f)]
    [InlineData(2560, 1080, 9, 9, 0.9f)]
    [InlineData(3840, 1080, 7, 8, 0.9f)]
    [InlineData(1920, 800, 8, 5, 0.7f)]
    public void The_panels_leave_the_board_most_of_the_shorter_side_and_stand_near_it(
        int width, int height, int columns, int rows, float least)
    {
        var host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = width, Height = height } });
        var (screen, board) = (new UiCanvas(host.Root).Size, new Vector2(columns, rows));
        var shape = DisplayShape.For(screen);
        var (middle, cell) = shape.Fit(screen, board);
        var room = cell * board;
        Assert.InRange(Math.Max(room.X / screen.X, room.Y / screen.Y), least, 1);
        if (shape.IsUpright)
        {
            Assert.True(shape.Bar.X * shape.Scale >= room.X);
            return;
        }

        var (left, right) = (screen.X / 2 + middle.X - room.X / 2, screen.X / 2 - middle.X - room.X / 2);
        Assert.InRange(left / shape.Scale - shape.LeftVerge - shape.Bar.X, 0, shape.Bar.X);
        Assert.InRange(right / shape.Scale - shape.RightVerge - shape.Powers.X, 0, shape.Bar.X);
    }

    [Fact]
    public void Columns_without_cells_leave_taps_to_the_buttons_beside_the_board()
    {
        var host = new GameHost(new HostOptions { Device = new DeviceFacts { Width = 1024, Height = 768 } });
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = 28;
        var trial = LevelSketch.Read($"moves 9\ngoals 20 red\n{string.Concat(Enumerable.Repeat("\noooooooo.", 9))}");
        var level = StackManager.Instance.SpawnUIScreen<GamePlayUI>(screen => screen.Trial = trial)!.Level!;
        Assert.True(host.RunUntil(() => level.Input.IsOpen, 20));
        host.Run(1);
        host.TapPicture("ui/round-pause");
        Assert.True(host.RunUntil(() => StackManager.Instance.PeekScreen() is GamePaused, 1));
    }

    [Fact]
    public void The_bonus_says_that_it_can_be_skipped_just_while_it_can()
    {
        var lesson = Lesson.Open(5);
        var (host, level) = (lesson.Host, lesson.Level);
        var player = new CarefulPlayer();
        while (host.RunUntil(() => level.Input.IsOpen || level.AskedOnce, 30) && !level.AskedOnce)
        {
            host.Run(0.4);
            lesson.Tap(level.Grid[player.Choose(level)!.Value]);
        }

        Assert.False(IsSaid());
        Assert.True(host.RunUntil(() => level.Bonus.CanSkip, 30));
        Assert.True(IsSaid());
        host.Tap(10, 10);
        host.Run(0.08);
        Assert.False(IsSaid());

        bool IsSaid() => lesson.Screen.Object.All<UiText>().Any(text => text.Text == Texts.Get("txtTapToSkip"));
    }

    private static Box Seen(UiRect part) => part.Box.Under(part.WorldMatrix);
}
