using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.CandyBags;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class CandyBagTests
{
    [Fact]
    public void Three_direct_hits_burst_it()
    {
        var level = TestLevel.Draw("goals 2 bags\nlegend G bag red\n\nG11\nooo");
        Assert.Equal([750, 750, 3000], Enumerable.Range(0, 3).Select(_ => level.Strike(PanelPower.Hammer, 0, 0)));
        Assert.Equal(1, level.Left("bags"));
    }

    [Theory]
    [InlineData("ooooo")]
    [InlineData("Moooo")]
    public void It_sinks_leaves_at_the_foot_and_drops_in_again_as_it_was(string lowest)
    {
        var level = TestLevel.Draw(
            $"goals bags\nlegend G bag red, M licorice-machine\n\nooooo\nGoooo\nJJooo\n{lowest}");
        var bag = level.Cell(1, 0).Element!;
        Assert.Equal(500, level.Clear(PieceColour.Red, (0, 0), (0, 1)));
        Assert.Equal(level.Cell(2, 0), bag.Cell);
        for (var move = 0; move < (lowest[0] == 'M' ? 1 : 2); move++)
            level.Clear((0, 3), (0, 4));
        Assert.Empty(level.Level.Elements.Of<CandyBag>());

        level.Clear((0, 4), (1, 4));
        var again = Assert.Single(level.Level.Elements.Of<CandyBag>());
        Assert.Equal((level.Cell(0, 4), 2), (again.Cell, again.Layers));
    }

    [Theory]
    [InlineData("", "Goooo\n-\nooooo", 1)]
    [InlineData("", "Goooo\niiooo", -1)]
    [InlineData("teleporters 0_0 to 1_2", "Goooo\n..ooo", 2)]
    public void It_slips_aside_stays_or_goes_through_a_teleporter(string line, string board, int column)
    {
        var level = TestLevel.Draw($"legend G bag red\n{line}\n\n{board}");
        var bag = level.Cell(0, 0).Element!;
        level.Clear((0, 3), (0, 4));
        Assert.Equal(column < 0 ? level.Cell(0, 0) : level.Cell(1, column), bag.Cell);
    }
}
