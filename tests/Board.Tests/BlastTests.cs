/*
 * Draws a small board, lets one blast area run from a chosen cell and compares the outcome as
 * text, one character a cell with a slash between rows. The areas add the cells they reach to
 * _reached, so the order of that list is the order of the blast. Order turns it into letters and
 * Picture lays them out.
 */
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;

namespace Marrowbloom.Board.Tests;

/// <summary>Which cells the areas reach, and in which order.</summary>
public sealed class BlastTests
{
    /// <summary>
    /// xUnit builds a new instance for each case, so a blast finds this list empty.
    /// </summary>
    private readonly List<BlockManager> _reached = [];

    /// <summary>
    /// Panes at (0, 1) and (1, 0) save the jelly of (0, 0), the corner between them. In the last
    /// case they face each other, share no corner and save nothing.
    /// </summary>
    [Theory]
    [InlineData("jPj/QBo/joj", "100/000/000")]
    [InlineData("jPj/oBQ/joj", "001/000/000")]
    [InlineData("joj/PBo/jQj", "000/000/100")]
    [InlineData("joj/oBP/jQj", "000/000/001")]
    [InlineData("joj/PBQ/joj", "000/000/000")]
    public void A_bomb_spares_each_corner_between_two_panes_though_it_breaks_them(string board, string jellyLeft)
    {
        var level = TestLevel.Draw($"legend P bird, Q bird\n\n{board.Replace('/', '\n')}");
        level.Level.Blasts.Square(level.Cell(1, 1), 1, _reached);
        Assert.Equal(jellyLeft, Picture(level, cell => $"{cell.Jelly}"));
    }

    // the letters tell the order; "." is not reached
    [Theory]
    [InlineData("ooooo/ooooo/ooooo/ooooo/ooooo", "hgkij/cbfde/wvaxy/mlpno/rqust")]
    [InlineData("ooooo/ooPoo/oQooo/ooooo/ooooo", "...or/..bnq/.maps/dcgef/ihljk")]
    public void The_wide_square_spreads_outwards_and_ends_on_glass(string board, string order)
    {
        var seen = new SeenNews();
        var level = TestLevel.Draw($"legend P bird, Q bird\n\n{board.Replace('/', '\n')}", view: seen);
        level.Level.Blasts.Square(level.Cell(2, 2), 2, _reached);

        // In the second case the panes come as b and m, and the six cells behind them, up and to
        // the left, stay out.
        Assert.Equal(order, Order(level));
        Assert.Single(seen.Of("jolt"));
    }

    /// <summary>
    /// The panes are d and g here; b and f, right behind them, are reached all the same.
    /// </summary>
    [Fact]
    public void Nothing_shields_from_a_diamond_whose_rows_close_in_on_the_middle()
    {
        var level = TestLevel.Draw("legend P bird, Q bird\n\nooooo\nooPoo\noQooo\nooooo\nooooo");
        level.Level.Blasts.Diamond(level.Cell(2, 2), 2, _reached);
        Assert.Equal("..b../.cde./fgahi/.klm./..j..", Order(level));
    }

    [Fact]
    public void A_single_cell_loses_its_piece_without_a_hit_and_its_power_does_not_fire()
    {
        var level = TestLevel.Draw("legend J bomb + jelly\n\nJ1");
        Blasts.Single(level.Cell(0, 0), _reached);
        level.Level.Destruction.DestroyThisCandy(Assert.Single(_reached), default);

        Assert.Equal((null, 1, 15), (level.Cell(0, 0).Piece, level.Cell(0, 0).Jelly, level.Score));
    }

    private static string Picture(TestLevel level, Func<BlockManager, string> letter) => string.Join(
        '/', level.Level.Grid.Cells.Chunk(level.Level.Grid.Columns).Select(row => string.Concat(row.Select(letter))));

    /// <summary>
    /// IndexOf gives -1 for a cell that was not reached. The letters up to z are enough for 25
    /// cells.
    /// </summary>
    private string Order(TestLevel level) =>
        Picture(level, cell => _reached.IndexOf(cell) is >= 0 and var place ? $"{(char)('a' + place)}" : ".");
}
