using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.View.Borders;

/// <summary>
/// Lays the rim around a board: along every edge between a cell and a gap, and around its outer and inner corners.
/// </summary>
public static class BoardBorder
{
    public static IEnumerable<BorderPiece> Of(LevelDocument level)
    {
        List<BorderPiece> pieces = [];
        Around(level.Rows, level.Columns, IsCell, pieces);
        return pieces.Where(piece => piece.Tile != BorderTile.Full);

        bool IsCell(int row, int column) =>
            row >= 0 && row < level.Rows && column >= 0 && column < level.Columns && level[row, column].Cell.IsPlayable;
    }

    /// <summary>Adds the same around any cells of a board to a list, with a tile on every point inside, too.</summary>
    public static void Around(int rows, int columns, Func<int, int, bool> isCell, List<BorderPiece> pieces)
    {
        for (var row = 0; row <= rows; row++)
        {
            for (var column = 0; column <= columns; column++)
            {
                ReadOnlySpan<bool> around =
                [
                    isCell(row - 1, column - 1), isCell(row - 1, column), isCell(row, column), isCell(row, column - 1),
                ];
                AddPoint(row, column, around, pieces);
            }
        }
    }

    // the four cells around the point come clockwise from the top left
    private static void AddPoint(int row, int column, ReadOnlySpan<bool> around, List<BorderPiece> pieces)
    {
        var count = around.Count(true);
        if (count == 4)
            pieces.Add(new(row, column, BorderTile.Full, 0));
        for (var i = 0; i < 4; i++)
        {
            var (isOne, isNext, isBefore) = (around[i], around[(i + 1) % 4], around[(i + 3) % 4]);
            if (isOne && !isNext && !isBefore)
                pieces.Add(new(row, column, BorderTile.Outer, (i + 2) % 4));
            else if (count == 2 && isOne && isNext)
                pieces.Add(new(row, column, BorderTile.Straight, (i + 2) % 4));
            else if (count == 3 && !isOne)
                pieces.Add(new(row, column, BorderTile.Inner, i));
        }
    }
}
