using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Board;
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>A level as the player has it: fingers on the board, flights to the goals.</summary>
public sealed class LevelScreenTests
{
    [Fact]
    public void A_level_goes_on_after_a_screen_has_covered_it_at_rest_or_in_a_move()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        for (var moves = 1; moves <= 2; moves++)
        {
            Cover();
            Tap(host, level, cell => level.Groups.GroupOf(cell).Count > 1);
            Assert.True(host.RunUntil(() => level.MovesMade == moves && level.Input.IsOpen, 10));
        }

        Tap(host, level, cell => level.Groups.GroupOf(cell).Count > 1);
        host.Run(0.1);
        Cover();
        Assert.True(host.RunUntil(() => level.Input.IsOpen, 10));
        Assert.DoesNotContain(level.Grid.UsableCells, cell => cell is { IsOpen: true, Piece: null });

        void Cover()
        {
            screen.Object.IsOn = false;
            host.Run(1);
            screen.Object.IsOn = true;
        }
    }

    [Fact]
    public void What_an_order_asked_for_is_counted_when_it_lands()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        OrderManager? order = null;
        Tap(host, level, cell => level.Groups.GroupOf(cell).Count is > 1 and < 5
            && (order = level.Goals.OrderOf(cell.Piece!.Colour)) is not null);
        Assert.True(host.RunUntil(() => order!.TotalCompletedCount > 0, 2));
        Assert.Equal(0, order!.CompletedCount);
        host.Run(3);
        Assert.Equal(order.TotalCompletedCount, order.CompletedCount);
    }

    [Fact]
    public void An_armed_tool_goes_back_with_a_second_press_and_strikes_the_cell_that_is_tapped()
    {
        var (host, screen) = Open(14);
        var level = screen.Level!;
        ProfilePreferences.PowerStatus((int)PanelPower.Hammer).Value = 1;
        UserProfile.SetPowerCount((int)PanelPower.Hammer, 3, isPowerUsed: false);
        screen.ShowPowerPanel();
        host.Run(1);
        Press();
        Assert.Equal((PanelPower.Hammer, 2), (level.PanelPowers.Armed, UserProfile.GetPowerCount(1)));
        Press();
        Assert.Equal((null, 3), (level.PanelPowers.Armed, UserProfile.GetPowerCount(1)));

        Press();
        var score = level.Score.LevelScore;
        Tap(host, level, cell => cell.Piece is { IsPlain: true });
        Assert.True(host.RunUntil(() => level.Input.IsOpen && level.Score.LevelScore == score + 15, 10));
        Assert.Equal((0, 2), (level.MovesMade, UserProfile.GetPowerCount(1)));

        void Press()
        {
            host.TapPicture("icons/tool-hammer");
            host.Run(1);
        }
    }

    private static (GameHost Host, GamePlayUI Screen) Open(int level)
    {
        var host = new GameHost();
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = level;
        var screen = (GamePlayUI)StackManager.Instance.SpawnUIScreen("GamePlay")!;
        Assert.True(host.RunUntil(() => screen.Level!.Input.IsOpen, 20));
        return (host, screen);
    }

    private static void Tap(GameHost host, GamePlay level, Predicate<BlockManager> isMeant)
    {
        var cell = level.Grid.UsableCells.First(cell => cell.IsOpen && isMeant(cell));
        var place = host.View.ToPixels(level.Object.ToWorld(level.Grid.PlaceOf(cell)));
        host.Tap(place.X, place.Y);
    }
}
