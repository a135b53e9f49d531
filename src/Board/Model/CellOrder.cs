namespace Marrowbloom.Board.Model;

/// <summary>The orders in which rules go through lists of cells.</summary>
internal static class CellOrder
{
    /// <summary>From the bottom row up; cells of one row keep their order.</summary>
    public static void SortFromBottom(this List<BlockManager> cells)
    {
        for (var i = 1; i < cells.Count; i++)
        {
            var cell = cells[i];
            var to = i;
            for (; to > 0 && cells[to - 1].Row < cell.Row; to--)
                cells[to] = cells[to - 1];
            cells[to] = cell;
        }
    }
}
