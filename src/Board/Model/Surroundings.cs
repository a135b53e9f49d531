namespace Marrowbloom.Board.Model;

/// <summary>Lists of the cells around a cell, for elements to come. They hit nothing, and no rule asks for them yet.</summary>
internal static class Surroundings
{
    private static readonly (int Rows, int Columns)[] Corners = [(-1, 1), (1, 1), (-1, -1), (1, -1)];

    /// <summary>A new list: the given cells, then those at the cell's corners that are not among them.</summary>
    public static List<BlockManager> AddCrossAdjacentBlocks(
        this BoardGrid grid, BlockManager cell, IReadOnlyList<BlockManager> adjacent) =>
    [
        .. adjacent,
        .. Corners.Select(corner => grid.GetBlockFromIndex(cell.Row + corner.Rows, cell.Column + corner.Columns))
            .OfType<BlockManager>().Except(adjacent),
    ];

    /// <summary>The cell and all up to the last playable one on that side, with the gaps between.</summary>
    public static List<BlockManager> GetEntireLineBlockBySpike(this BlockManager from, Direction side)
    {
        List<BlockManager> line = [];
        for (var cell = from; cell is not null; cell = cell[side])
            line.Add(cell);
        return line[..Math.Max(1, line.FindLastIndex(cell => cell.IsPlayable) + 1)];
    }
}
