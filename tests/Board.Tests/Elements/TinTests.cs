using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class TinTests
{
    [Fact]
    public void A_lid_takes_one_move_however_many_cells_of_the_group_touch_it()
    {
        var level = TestLevel.Draw("goals 2 tins\nlegend T double-tin\n\nooo\n11o\noTo");
        Assert.Equal((500, 2), (level.Clear((1, 1), (1, 0), (2, 0)), level.Left("tins")));
        Assert.Equal((500, 1), (level.Clear((1, 1), (1, 0)), level.Left("tins")));
        Assert.Null(level.Cell(2, 1).Element);
    }

    [Theory]
    [InlineData("oTo", PieceColour.Red, 0)]
    [InlineData("oTo", PieceColour.Purple, 750)]
    [InlineData("o|To", PieceColour.Purple, 0)]
    [InlineData("oKo", PieceColour.Purple, 0)]
    public void A_coloured_tin_wants_its_colour_and_no_wire_or_cover_between(
        string row, PieceColour colour, int points) =>
        Assert.Equal(points, TestLevel.Draw($"legend T tin purple, K tin purple + walnut\n\n111\n{row}")
            .Clear(colour, (0, 0), (1, 0)));

    [Theory]
    [InlineData(PanelPower.HorizontalRocket, 1)]
    [InlineData(PanelPower.Hammer, 0)]
    public void Only_the_hammer_gets_at_the_jelly_below(PanelPower power, int jelly)
    {
        var level = TestLevel.Draw("legend T tin purple + jelly\n\n111\noTo");
        Assert.Equal(750 + 250 * (1 - jelly), level.Strike(power, 1, 1));
        Assert.Equal(jelly, level.Cell(1, 1).Jelly);
    }

    [Fact]
    public void Tins_drop_in_bunches()
    {
        var level = TestLevel.Draw("drops tin by 3/2\n\n1111.oooo\n.....11oo");
        level.Clear((0, 0), (0, 1), (0, 2), (0, 3));
        Assert.Equal(3, level.Level.Elements.All.Count);
        level.Clear((0, 5), (0, 6), (0, 7), (0, 8));
        Assert.Equal(5, level.Level.Elements.All.Count);
    }
}
