using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Tests;

/// <summary>The powers of the panel: armed, taken back, striking, paid for and free of moves.</summary>
public sealed class PanelPowerTests
{
    private const string Board = "123\n456\n1x3\n433";

    [Theory]
    [InlineData(PanelPower.Hammer, 1, 1, 15)]
    [InlineData(PanelPower.Hammer, 2, 1, 300)]
    [InlineData(PanelPower.HorizontalRocket, 0, 1, 45)]
    [InlineData(PanelPower.VerticalRocket, 0, 0, 60)]
    [InlineData(PanelPower.VerticalRocket, 0, 1, 45 + 500)]
    public void A_power_strikes_the_cell_that_is_touched(PanelPower power, int row, int column, int points)
    {
        var (level, stock) = Open();
        level.Level.PanelPowers.TriggerSelectedPower(power);
        Assert.Equal((3, power), (stock.Count, level.Level.PanelPowers.Armed!.Value));
        level.Host.Run(0.5);
        level.Tap(row, column);

        Assert.Equal((2, points), (stock.Count, level.Score));
        Assert.Equal((30, false), (level.Level.MoveCount, level.Level.PanelPowers.IsPowerInUse));
        Assert.Equal([power], stock.Struck);
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => cell.Piece is null);
    }

    [Fact]
    public void An_armed_power_can_be_taken_back()
    {
        var (level, stock) = Open();
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        Assert.Equal(PanelPower.Hammer, level.Level.PanelPowers.Armed);
        level.Host.Run(0.5);
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        Assert.Equal((3, false), (stock.Count, level.Level.PanelPowers.IsPowerInUse));
    }

    [Fact]
    public void What_an_armed_power_cannot_strike_leaves_it_armed()
    {
        var news = new SeenNews();
        var level = TestLevel.Open("i22\n456", view: news, profile: new Stock());
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
        level.Host.Run(0.5);
        level.Tap(0, 0);
        Assert.Empty(news.Of("(0, 0) refuses"));
        Assert.Equal(PanelPower.Hammer, level.Level.PanelPowers.Armed);
    }

    [Fact]
    public void A_lent_power_neither_costs_nor_pays()
    {
        var (level, stock) = Open();
        level.Level.PanelPowers.Lent = PanelPower.Hammer;
        for (var press = 1; press <= 3; press++)
        {
            level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Hammer);
            level.Host.Run(0.5);
            Assert.Equal((3, press != 2), (stock.Count, level.Level.PanelPowers.IsPowerInUse));
        }

        level.Tap(1, 1);
        Assert.Equal((3, 15), (stock.Count, level.Score));
    }

    [Fact]
    public void The_swap_exchanges_two_pieces_and_is_bound_after_the_first()
    {
        var (level, stock) = Open();
        var (first, second) = (level.Cell(0, 0).Piece, level.Cell(1, 2).Piece);
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Swap);
        level.Host.Run(0.5);
        level.Tap(0, 0);
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Swap);
        Assert.Equal(3, stock.Count);
        level.Tap(1, 2);
        Assert.Equal(2, stock.Count);
        Assert.Same(first, level.Cell(1, 2).Piece);
        Assert.Same(second, level.Cell(0, 0).Piece);
        Assert.Equal((0, 30), (level.Score, level.Level.MoveCount));
    }

    [Theory]
    [InlineData(Board, 2)]
    [InlineData("12R\n456", 3)]
    public void The_shuffle_is_spent_only_when_it_helps(string board, int left)
    {
        var (level, stock) = Open(board);
        level.Level.PanelPowers.TriggerSelectedPower(PanelPower.Shuffle);
        level.Rest();
        Assert.Equal(left, stock.Count);
        Assert.Equal(left == 2, level.Level.Grid.UsableCells.Any(cell => level.Level.Groups.GroupOf(cell).Count > 1));
    }

    // near the end the panel points at what could win: the hammer for little, a rocket for more
    [Theory]
    [InlineData(5, 3, PanelPower.Hammer)]
    [InlineData(5, 8, null)]
    [InlineData(6, 3, null)]
    public void A_power_that_could_win_is_pointed_at(int moves, int left, PanelPower? power)
    {
        var goals = new LevelGoals { Orders = [new(0, left)] };
        var level = TestLevel.Open(Board, Board.Replace('x', '2'), goals, moves, profile: new Stock()).Level;
        Assert.Equal(power, level.PanelPowers.InGamePowerHighlightLogic());
    }

    [Theory]
    [InlineData("1 robots", null)]
    [InlineData("1 robots, 1 blue", PanelPower.Hammer)]
    public void No_power_is_pointed_at_for_what_lets_it_pass(string goals, PanelPower? power)
    {
        var drawn = LevelSketch.Read($"moves 5\ngoals {goals}\nlegend T robot red\n\nT234\n2345\n3456");
        var level = TestLevel.Open("o", change: _ => drawn, profile: new Stock()).Level;
        Assert.Equal(power, level.PanelPowers.InGamePowerHighlightLogic());
    }

    [Fact]
    public void The_hint_shows_the_largest_group_that_an_order_wants()
    {
        var level = TestLevel.Open("1123\n1423\n4423\n5655", goals: new LevelGoals { Orders = [new(2, 9)] }).Level;
        for (var i = 0; i < 20; i++)
            Assert.Equal("(0, 3)", level.Groups.GetHighlightCandyList(level.Goals, level.Host.Effects)[0].ToString());
    }

    private static (TestLevel Level, Stock Stock) Open(string board = Board)
    {
        var stock = new Stock();
        return (TestLevel.Open(board, board.Replace('x', '2'), profile: stock), stock);
    }

    private sealed class Stock : ILevelProfile
    {
        public int Count { get; private set; } = 3;

        public List<PanelPower> Struck { get; } = [];

        int ILevelProfile.GetPowerCount(PanelPower power) => Count;

        void ILevelProfile.SetPowerCount(PanelPower power, int count) => Count = count;

        void ILevelProfile.NoteUse(PanelPower power) => Struck.Add(power);
    }
}
