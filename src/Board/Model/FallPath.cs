namespace Marrowbloom.Board.Model;

/// <summary>
/// The cells that a piece passes on its way down: a column, or several parts of columns that teleporters link.
/// </summary>
internal sealed class FallPath(BlockManager[] cells, bool isTeleport = false)
{
    /// <summary>From the top down.</summary>
    public BlockManager[] Cells { get; } = cells;

    /// <summary>The path leads through teleporters. In an ordinary column nothing falls past their entrances.</summary>
    public bool IsTeleport { get; } = isTeleport;

    /// <summary>Whether nothing gets from this cell of the path to the next one.</summary>
    public bool IsClosedBelow(int position)
    {
        var cell = Cells[position];
        return cell.Wire(Direction.Down) is not null || (cell.IsTeleportEntrance && !IsTeleport);
    }

    /// <summary>Whether a piece goes through a teleporter between two positions.</summary>
    public bool HasTeleport(int from, int to)
    {
        for (var i = Math.Max(from, 0); IsTeleport && i < to; i++)
        {
            if (Cells[i].IsTeleportEntrance)
                return true;
        }

        return false;
    }
}
