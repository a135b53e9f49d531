using Marrowbloom.Board.Elements.HoneyJars;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class HoneyJarTests
{
    [Fact]
    public void Counts_are_given_out_row_by_row_and_a_drop_brings_its_own()
    {
        var level = TestLevel.Draw("legend A honey-jar red, D honey-jar orange\nset ColorBlast 3\ndrops honey-jar green by 0\n\n11o\nADo");
        level.Clear((0, 0), (0, 1));

        Assert.Equal([3, 5, 1], Lefts(level));
    }

    [Fact]
    public void The_fullest_jar_takes_the_pieces_and_clears_its_square()
    {
        var level = TestLevel.Draw("goals 2 honey-jars\nlegend A honey-jar blue 4, D honey-jar blue 2\n\n11.ooo\nAo.oDo\n...ooo");
        var around = level.Level.Grid.PlainCells.Where(cell => cell.Column > 2).Select(cell => cell.Piece).ToList();

        Assert.Equal((1000, 1), (level.Clear((0, 0), (0, 1)), level.Left("honey-jars")));
        Assert.Equal([4], Lefts(level));
        Assert.DoesNotContain(level.Level.Grid.Cells, cell => around.Contains(cell.Piece));
    }

    [Fact]
    public void It_takes_the_jelly_below_itself_and_spares_the_corner_between_two_panes()
    {
        var level = TestLevel.Draw("legend A honey-jar blue 2 + jelly, P bird, Q bird\n\n11.jPj\n...QAj\n...jjj");
        level.Clear((0, 0), (0, 1));

        Assert.Equal([(0, 3)], level.Level.Grid.Cells.Where(cell => cell.Jelly > 0).Select(cell => (cell.Row, cell.Column)));
    }

    [Theory]
    [InlineData("plain", 4)]
    [InlineData("cage", 4)]
    [InlineData("walnut", 9)]
    public void Gathered_pieces_feed_it_too_unless_it_is_hidden(string cell, int left)
    {
        var level = TestLevel.Draw($"legend A honey-jar blue 9 + {cell}\n\n11111.A");
        level.Clear((0, 0), (0, 1), (0, 2), (0, 3), (0, 4));

        Assert.Equal([left], Lefts(level));
    }

    [Fact]
    public void A_full_jar_bursts_seven_tenths_of_a_second_after_the_board_has_settled()
    {
        var level = TestLevel.Draw("legend A honey-jar blue 2\n\n11.A");
        var jar = level.Cell(0, 3).Element!;
        level.Level.Input.Tap(new(0, 0));
        level.Host.RunUntil(() => level.Level.Move.Passes > 0);
        var settled = level.Host.Clock.Game;
        level.Host.RunUntil(() => jar.IsGone);
        Assert.Equal(0.7, level.Host.Clock.Game - settled, 0.04);
    }

    private static IEnumerable<int> Lefts(TestLevel level) => level.Level.Elements.Of<HoneyJar>().Select(jar => jar.Left);
}
