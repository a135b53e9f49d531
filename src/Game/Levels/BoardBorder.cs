namespace Marrowbloom.Game.Levels;

/// <summary>Lays the rim around a board: along every edge between a cell and a gap, and around its outer and inner corners.</summary>
public static class BoardBorder
{
    public static IEnumerable<BorderPiece> Of(LevelDocument level)
    {
        for (var row = 0; row <= level.Rows; row++)
            for (var column = 0; column <= level.Columns; column++)
            {
                // the four cells around the point, clockwise from the top left
                bool[] around =
                [
                    IsCell(level, row - 1, column - 1), IsCell(level, row - 1, column),
                    IsCell(level, row, column), IsCell(level, row, column - 1),
                ];
                var count = around.Count(isCell => isCell);
                for (var i = 0; i < 4; i++)
                {
                    var (isCell, isNext, isBefore) = (around[i], around[(i + 1) % 4], around[(i + 3) % 4]);
                    if (isCell && !isNext && !isBefore) yield return new(row, column, BorderTile.Outer, (i + 2) % 4);
                    else if (count == 2 && isCell && isNext) yield return new(row, column, BorderTile.Straight, (i + 2) % 4);
                    else if (count == 3 && !isCell) yield return new(row, column, BorderTile.Inner, i);
                }
            }
    }

    private static bool IsCell(LevelDocument level, int row, int column) =>
        row >= 0 && row < level.Rows && column >= 0 && column < level.Columns && level[row, column].Cell.IsPlayable;
}
