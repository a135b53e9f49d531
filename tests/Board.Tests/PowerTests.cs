using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Tests;

/// <summary>What powers clear, alone, in chains and together, and what it scores.</summary>
public sealed class PowerTests
{
    // no two of a colour touch, so that only powers clear anything
    private static readonly string[] Checks = [.. Enumerable.Range(0, 9).Select(row => row % 2 == 0 ? "123456123" : "456123456")];

    // columns of the floor: two red pieces, then a blue one
    private static readonly List<int> WrappedPlaces = [1, 4, 6];

    [Theory]
    [InlineData("V44", "44", 9, 635)]
    [InlineData("B88", "88", 4, 1060)]
    [InlineData("B44", "44", 9, 1135)]
    [InlineData("V44 H24", "44", 17, 1255)]
    [InlineData("V44 H45", "44", 17, 1505)]
    [InlineData("V44 V45", "44", 17, 1505)]
    [InlineData("H40 V41 H42", "40", 16, 2000 + 1250 + 16 * 15)]
    [InlineData("H40 V41 H42 H43", "40", 15, 2500 + 1250 + 15 * 15)]
    [InlineData("V44 B45", "44", 45, 2000 + 45 * 15)]
    [InlineData("B44 B45", "44", 41, 2250 + 41 * 15)]
    [InlineData("B44 H45 V46", "46", 44, 2000 + 2000 + 44 * 15)]
    public void Powers_clear_their_cells_once(string powers, string tap, int cleared, int score)
    {
        var rows = Checks.Select(row => row.ToCharArray()).ToArray();
        foreach (var power in powers.Split(' '))
            rows[power[1] - '0'][power[2] - '0'] = power[0];
        var view = new SeenNews();
        var level = TestLevel.Open(string.Join('\n', rows.Select(row => new string(row))), view: view);
        Assert.True(level.Tap(tap[0] - '0', tap[1] - '0'));

        Assert.Equal(cleared, view.Cleared.Count);
        Assert.Equal(cleared, view.Cleared.Distinct().Count());
        Assert.Equal(score, level.Score);
        Assert.Equal(29, level.Level.MoveCount);
    }

    [Fact]
    public void The_players_foresee_what_two_bombs_clear()
    {
        var view = new SeenNews();
        var level = TestLevel.Open(string.Join('\n', Checks).Remove(44, 2).Insert(44, "BB"), view: view);
        var foreseen = TapForecast.Of(level.Level, level.Cell(4, 4))!.Cleared.Count;
        level.Tap(4, 4);
        Assert.Equal(view.Cleared.Count, foreseen);
    }

    [Fact]
    public void A_rainbow_clears_its_colour()
    {
        var view = new SeenNews();
        var level = TestLevel.Open("R3242\n31424\n24313", "R3242\n31424\n24313", view: view, seed: 3);
        var colour = level.Cell(0, 0).Piece!.Colour;
        var same = level.Level.Grid.Cells.Count(cell => cell.Piece is { IsPlain: true } piece && piece.Colour == colour);
        level.Tap(0, 0);
        Assert.Equal(same + 1, view.Cleared.Count);
        Assert.Equal(1500 + 15 * (same + 1), level.Score);
    }

    [Theory]
    [InlineData('B', 3000 + 5 * 250)]
    [InlineData('V', 2500 + 5 * 150)]
    public void A_rainbow_turns_its_colour_into_the_power_beside_it(char power, int score)
    {
        var view = new SeenNews();
        var level = TestLevel.Open(
            $"1R{power}\n451\n134\n615\n146", goals: new LevelGoals { Orders = [new(0, 5)], Score = 1000000 }, view: view,
            change: document => document with
            {
                Cells = [.. document.Cells.Select(
                    cell => cell.Piece.Power == PowerKind.Rainbow ? cell with { Piece = PieceCode.Find(201) } : cell)],
            });
        level.Level.Input.Tap(new(0, 1));
        Assert.True(level.Host.RunUntil(() => view.Fired.Count > 0));
        Assert.Equal(score, level.Score - 30 - (power == 'B' ? 1000 : 500));
        level.Rest();

        Assert.Equal(5, view.Fired.Count);
        Assert.All(view.Fired, fired => Assert.Equal(power == 'B', fired == PowerKind.Bomb));
        Assert.True(level.Level.Goals.OrderDetails[0].IsMet);
        Assert.Equal(4 * 0.16, view.Strikes[^1] - view.Strikes[0], 0.017);
    }

    [Fact]
    public void A_rainbow_tears_the_wrappers_of_its_colour_and_leaves_what_they_held()
    {
        var level = TestLevel.Draw(Wrapped("n4"));
        var held = WrappedPlaces.ConvertAll(place => level.Cell(4, place).Piece);
        level.Tap(0, 0);
        Assert.Equal([false, false, true], WrappedPlaces.ConvertAll(place => level.Cell(4, place).Cover is not null));
        Assert.Equal(held, WrappedPlaces.ConvertAll(place => level.Cell(4, place).Piece));
    }

    [Theory]
    [InlineData("nB", PowerKind.Bomb, PowerKind.Bomb)]
    [InlineData("Bn", PowerKind.Bomb, PowerKind.Bomb)]
    [InlineData("nV", PowerKind.VerticalRocket, PowerKind.HorizontalRocket)]
    public void Joined_with_another_power_a_rainbow_leaves_such_powers_where_its_colour_was_wrapped(
        string powers, params PowerKind[] kinds)
    {
        var view = new SeenNews();
        var level = TestLevel.Draw(Wrapped(powers), view: view);
        level.Tap(0, 0);
        var held = WrappedPlaces.ConvertAll(place => level.Cell(4, place));
        Assert.Equal([true, true, false], held.ConvertAll(cell => kinds.Contains(cell.Piece!.Power)));
        Assert.Equal([false, false, true], held.ConvertAll(cell => cell.Cover is not null));
        Assert.Empty(view.Fired);
    }

    [Fact]
    public void What_it_leaves_behind_bars_can_still_join_a_group()
    {
        var level = TestLevel.Draw("legend n rainbow blue, K blue + double-cage\n\nnV4\nK54");
        level.Tap(0, 0);
        Assert.Equal((1, true), (level.Cell(1, 0).Cover!.Layers, MatchIndicator.JoinsGroups(level.Cell(1, 0))));
    }

    [Fact]
    public void A_wrapped_power_goes_off_with_the_bare_one_that_reaches_it()
    {
        var view = new SeenNews();
        TestLevel.Draw(Wrapped("nB").Replace("1w14w1b", "6w14w1b"), view: view).Tap(0, 0);
        Assert.Equal([PowerKind.Bomb, PowerKind.Bomb], view.Fired);
    }

    // ten frames a second give the refill every chance to come too early
    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(0.1)]
    public void Two_rainbows_clear_every_cell_once(double frame)
    {
        var view = new SeenNews();
        var level = TestLevel.Open(string.Join('\n', Checks).Remove(0, 2).Insert(0, "RR"), view: view);
        var before = level.Level.Grid.Cells.Select(cell => cell.Piece).ToHashSet();
        level.Level.Input.Tap(new(0, 0));
        for (var time = 0.0; time < 20 && !level.Level.Input.IsOpen; time += frame)
            level.Host.Frame(frame);

        Assert.Equal(81, view.Cleared.Distinct().Count());
        Assert.Equal(81, view.Cleared.Count);
        Assert.Equal(5000 + 81 * 15, level.Score);
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => cell.Piece is null || before.Contains(cell.Piece));
    }

    // a tap on the top left, with a wire of two hits
    [Theory]
    [InlineData("H23\n245\n662", 0, 0, 0, 1, 1, "a rocket passes it")]
    [InlineData("H23\n245\n662", 0, 0, 1, 0, 2, "a rocket passes beside it")]
    [InlineData("VB3\n456\n123\n456\n123", 4, 0, 4, 1, 1, "three columns are blasted, on both sides of it")]
    [InlineData("B12\n345\n612", 1, 0, 1, 1, 1, "a bomb strikes on both sides of it")]
    [InlineData("B12\n345\n612", 1, 1, 1, 2, 1, "a bomb strikes beside it")]
    [InlineData("11x\n456\n232", 0, 1, 1, 1, 1, "a group is cleared beside it")]
    [InlineData("11x\n456\n232", 0, 2, 1, 2, 2, "a cage of the group opens beside it")]
    public void Wires_wear_down(string board, int row, int column, int toRow, int toColumn, int left, string why)
    {
        var level = TestLevel.Open(board, board.Replace('x', '1'), change: document => document with
        {
            Wires = [new(new(row, column), new(toRow, toColumn), true, 2)],
        });
        var wire = level.Cell(row, column).Wire(row == toRow ? Direction.Right : Direction.Down)!;
        level.Tap(0, 0);
        Assert.True(left == wire.HitsLeft, $"{why}: {wire.HitsLeft} hits are left");
    }

    [Fact]
    public void A_broken_wire_joins_its_cells()
    {
        var level = TestLevel.Open("H23\n245\n662", change: document => document with
        {
            Wires = [new(new(0, 0), new(0, 1), true, 1)],
        });
        level.Tap(0, 0);
        Assert.Null(level.Cell(0, 0).Wire(Direction.Right));
        Assert.Null(level.Cell(0, 1).Wire(Direction.Left));
    }

    [Fact]
    public void Pieces_fall_through_a_broken_wire_though_nothing_else_was_cleared()
    {
        var level = TestLevel.Draw("legend O bird 2x2\n\n23\n-\nOO\nOO\n11");
        level.Tap(3, 0);
        Assert.Null(level.Cell(3, 0).Piece);
        level.Cell(0, 0).Wire(Direction.Down)!.HitsLeft = 1;
        level.Strike(PanelPower.VerticalRocket, 1, 0);
        Assert.NotNull(level.Cell(3, 0).Piece);
    }

    // in the window an error ends only the work that raised it: the move must still come to its close
    [Fact]
    public void A_failing_reaction_does_not_hold_up_the_move()
    {
        var host = new GameHost(new HostOptions { IsHeadless = false });
        var level = new GameObject(host.Root).Add(
            new GamePlay(TestLevel.Document("V23\n145\n662"), seed: 1) { View = new Failing() });
        level.SetGamePlay();
        Assert.True(host.RunUntil(() => level.Input.IsOpen));
        level.Input.Tap(new(0, 0));
        Assert.True(host.RunUntil(() => level.Input.IsOpen));
        Assert.Equal(0, level.Destruction.ProcessCnt);
    }

    private sealed class Failing : IBoardView
    {
        void IBoardView.RocketFlew(BlockManager from, Direction side, bool isTool) => throw new InvalidOperationException("no picture");
    }

    private static string Wrapped(string powers) => "legend w wrapper + red, b wrapper + blue, n rainbow red\n\n"
        + $"{powers}14141\n4141414\n1414141\n4141414\n1w14w1b";
}
