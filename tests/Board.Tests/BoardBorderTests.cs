/*
 * Checks the tiles of the rim that BoardBorder lays around the cells of a sketch, written as row,
 * column, tile and quarter turns.
 */
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View.Borders;

namespace Marrowbloom.Board.Tests;

public sealed class BoardBorderTests
{
    /// <summary>
    /// Places are the corners of cells, so one cell has four. Where two cells touch diagonally, (1,
    /// 1) gets two tiles.
    /// </summary>
    [Theory]
    [InlineData("o", "0,0 Outer 0; 0,1 Outer 1; 1,0 Outer 3; 1,1 Outer 2")]
    [InlineData("o.\n.o", "0,0 Outer 0; 0,1 Outer 1; 1,0 Outer 3; 1,1 Outer 2; 1,1 Outer 0; 1,2 Outer 1; 2,1 Outer 3; 2,2 Outer 2")]
    [InlineData("oo\no.", "0,0 Outer 0; 0,1 Straight 0; 0,2 Outer 1; 1,0 Straight 3; 1,1 Inner 2; 1,2 Outer 2; 2,0 Outer 3; 2,1 Outer 2")]
    public void The_rim_runs_around_every_cell_and_corner(string board, string rim) => Assert.Equal(
        rim, string.Join("; ", BoardBorder.Of(LevelSketch.Read(board)).Select(p => $"{p.Row},{p.Column} {p.Tile} {p.QuarterTurns}")));
}
