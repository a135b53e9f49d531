namespace Marrowbloom.Board.Documents;

/// <summary>Lays the rim around a board: along every edge between a cell and a gap, and around its outer and inner corners.</summary>
public static class BoardBorder
{
    public static IEnumerable<BorderPiece> Of(LevelDocument level) => Around(
        level.Rows, level.Columns, (row, column) => row >= 0 && row < level.Rows && column >= 0 && column < level.Columns
            && level[row, column].Cell.IsPlayable).Where(piece => piece.Tile != BorderTile.Full);

    /// <summary>The same around any cells of a board, with a tile on every point inside as well.</summary>
    public static IEnumerable<BorderPiece> Around(int rows, int columns, Func<int, int, bool> isCell)
    {
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                // the four cells around the point, clockwise from the top left
                bool[] around =
                    [isCell(row - 1, column - 1), isCell(row - 1, column), isCell(row, column), isCell(row, column - 1)];
                var count = around.Count(isOne => isOne);
                if (count == 4) yield return new(row, column, BorderTile.Full, 0);
                for (var i = 0; i < 4; i++)
                {
                    var (isOne, isNext, isBefore) = (around[i], around[(i + 1) % 4], around[(i + 3) % 4]);
                    if (isOne && !isNext && !isBefore) yield return new(row, column, BorderTile.Outer, (i + 2) % 4);
                    else if (count == 2 && isOne && isNext) yield return new(row, column, BorderTile.Straight, (i + 2) % 4);
                    else if (count == 3 && !isOne) yield return new(row, column, BorderTile.Inner, i);
                }
            }
    }
}
