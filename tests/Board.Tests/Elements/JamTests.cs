using Marrowbloom.Board.Elements.Jams;

namespace Marrowbloom.Board.Tests.Elements;

public sealed class JamTests
{
    [Theory]
    [InlineData("AooA", 250, 1)]
    [InlineData("AAAA", 900, 1)]
    public void Jam_that_is_cleared_scores_and_none_spreads(string row, int points, int left)
    {
        var level = TestLevel.Draw($"goals jam\nlegend A jam\n\noooo\n{row}");
        Assert.Equal((points, left), (level.Clear((0, 0), (0, 1), (0, 2)), level.Left("jam")));
        Assert.Equal(left, level.Level.Elements.Of<Jam>().Count);
    }

    [Fact]
    public void A_move_that_clears_none_turns_a_plain_neighbour_into_jam()
    {
        var level = TestLevel.Draw("goals jam\nlegend A jam\n\noooooooJo\noooooojAH");
        level.Strike(PanelPower.Hammer, 0, 0);
        Assert.Equal(1, level.Left("jam"));

        level.Clear((0, 0), (0, 1));
        Assert.Equal(2, level.Left("jam"));
        Assert.True(level.Cell(1, 6) is { Cover: Jam, Jelly: 1, Piece: null });
    }

    [Fact]
    public void It_never_spreads_to_where_it_would_keep_all_groups_from_itself()
    {
        var level = TestLevel.Draw("goals jam\nlegend A jam\n\n.oA....\nooHoooo\nooooooo\nooooooo");
        level.Clear((3, 5), (3, 6));
        Assert.Equal(1, level.Left("jam"));
    }

    [Fact]
    public void Jam_that_a_tool_cleared_counts_with_the_next_move()
    {
        var level = TestLevel.Draw("goals jam\nlegend A jam\n\noooooo\nooooAA");
        Assert.Equal(0, level.Strike(PanelPower.Hammer, 1, 4));
        Assert.Equal((250, 1), (level.Clear((0, 0), (0, 1)), level.Left("jam")));
    }

    [Fact]
    public void A_machine_throws_only_in_moves_that_leave_it_alone()
    {
        var level = TestLevel.Draw("legend M licorice-machine\n\noooooooo\nMooooooM");
        Assert.Equal([300, 300, 2000], Enumerable.Range(0, 3).Select(_ => level.Clear((0, 0), (0, 1))));
        Assert.Empty(level.Level.Elements.Of<Jam>());

        level.Clear((0, 0), (0, 1));
        Assert.True(level.Cell(0, 7).Cover is Jam ^ level.Cell(1, 6).Cover is Jam);
    }
}
