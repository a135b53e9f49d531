using Marrowbloom.Board.Model;
using Marrowbloom.Board.Spare;

namespace Marrowbloom.Board.Tests;

public sealed class SpreadTests
{
    [Theory]
    [InlineData("ooo\nooo\nooo", 2, 1, Direction.Down, 2, "21")]
    [InlineData("ooo\nooo\nooo", 0, 1, Direction.Down, 2, "01 10 11 12")]
    [InlineData("ooo\nooo\nooo", 1, 2, Direction.Left, 2, "01 11 12 21")]
    [InlineData("ooooo\nooooo\nooooo", 2, 2, Direction.Up, 3, "00 01 02 03 04 11 12 13 22")]
    [InlineData("ooo\n - \nooo\nooo", 0, 1, Direction.Down, 2, "01 10 12")]
    [InlineData("ooo\n-- \nooo\nooo", 0, 1, Direction.Down, 2, "01 12")]
    public void A_cone_opens_as_far_as_wires_let_it(string picture, int row, int column, Direction side, int size, string cells)
    {
        var level = TestLevel.Draw($"\n{picture}");

        Assert.Equal(cells, Collect(new Spread(side), level.Cell(row, column), size));
    }

    [Fact]
    public void Jam_takes_only_empty_cells_and_does_not_squeeze_between_two_pieces()
    {
        var level = TestLevel.Draw("\nooo\nooo\nooo");
        var jam = new Spread(Direction.Down, onlyEmpty: true);
        Assert.Empty(Collect(jam, level.Cell(0, 1), 2));

        foreach (var (row, column) in new[] { (0, 1), (0, 2), (1, 0), (1, 2) })
            level.Cell(row, column).Piece = null;

        Assert.Equal("01 12", Collect(jam, level.Cell(0, 1), 2));
    }

    private static string Collect(Spread spread, BlockManager centre, int size)
    {
        var cells = new List<BlockManager>();
        spread.GetSideElements(centre, cells, size);
        return string.Join(' ', cells.Select(cell => $"{cell.Row}{cell.Column}").Order());
    }
}
