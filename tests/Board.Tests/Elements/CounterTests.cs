using Marrowbloom.Board.Elements.Counters;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class CounterTests
{
    [Theory]
    [InlineData("ojKjo", 1, "11,12,13")]
    [InlineData("oiK|oo", 1, "12")]
    [InlineData("ojKjo", 0, "7,12")]
    public void At_zero_it_covers_a_line_with_nuts_and_the_jelly_stays(string row, int line, string covered)
    {
        var level = TestLevel.Draw(
            $"goals nuts\nlegend K counter 1\nset dirForMegaBlast {line}\nset dirForMegaBlastProb 100\n\nooooc\nooooo\n{row}");
        level.Clear((0, 0), (0, 1));

        var layers = level.Level.Elements.All.Where(one => one.Form == BlastLayerKind.Dough).ToList();
        Assert.Equal(covered, string.Join(',', layers.Select(layer => layer.Cell.Index).Order()));
        Assert.Equal(1 + 2 * layers.Count, level.Left("nuts"));
        Assert.Equal(row.Count(letter => letter == 'j'), level.Level.Grid.Cells.Sum(cell => cell.Jelly));
    }

    [Fact]
    public void One_that_drops_in_counts_from_the_next_move_and_only_a_direct_hit_takes_it()
    {
        var level = TestLevel.Draw("drops 1 counter in 0 by 4\n\n11o.H");
        level.Clear((0, 0), (0, 1));
        var counter = level.Cell(0, 0).Element!;
        Assert.Equal(4, counter.Number);

        level.Clear((0, 1), (0, 2));
        Assert.Equal((3, false), (counter.Number, counter.IsGone));
        level.Strike(PanelPower.Hammer, 0, 0);
        Assert.True(counter.IsGone);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(2, LevelOutcome.OutOfMoves)]
    public void A_bomb_counter_at_one_ends_the_level_unless_its_piece_goes(int column, LevelOutcome? outcome)
    {
        var level = TestLevel.Draw("moves 9\n\nooooo");
        level.Level.Changes.Put(level.Cell(0, column), BombCounterKind.Ticking, 1);
        level.Clear((0, 0), (0, 1));
        Assert.Equal(outcome, level.Level.Outcome);
    }
}
