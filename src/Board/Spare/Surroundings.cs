using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Spare;

/// <summary>
/// Lists of the cells around a cell, for elements to come. They hit nothing, and no rule asks for them yet.
/// </summary>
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

    /// <summary>
    /// Adds all that touch a cell in its piece's colour, powers too, following each branch to its end.
    /// </summary>
    public static void Findmatch(this BlockManager cell, List<BlockManager> matches)
    {
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell[side] is not { } next || !(next.HasPower || MatchIndicator.JoinsGroups(next))
                || next.Piece!.Colour != cell.Piece?.Colour || cell.Wire(side) is not null || matches.Contains(next))
            {
                continue;
            }

            matches.Add(next);
            next.Findmatch(matches);
        }
    }

    /// <summary>The cells that are more than plain: covered, with double jelly, or with jelly below a piece.</summary>
    public static IEnumerable<BlockManager> GetOtherblockfromBoard(this BoardGrid grid) =>
        grid.UsableCells.Where(cell => cell is { IsOpen: false } or { Jelly: 2 } or { Jelly: 1, Piece: not null });

    /// <summary>The highest row that is part of the board.</summary>
    public static int GetFirstRowID(this BoardGrid grid) => grid.UsableCells.IsEmpty ? 0 : grid.UsableCells[0].Row;

    /// <summary>The cell and all up to the last playable one on that side, with the gaps between.</summary>
    public static List<BlockManager> GetEntireLineBlockBySpike(this BlockManager from, Direction side)
    {
        List<BlockManager> line = [];
        for (var cell = from; cell is not null; cell = cell[side])
            line.Add(cell);
        return line[..Math.Max(1, line.FindLastIndex(cell => cell.IsPlayable) + 1)];
    }
}
