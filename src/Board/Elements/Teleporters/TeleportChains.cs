using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Teleporters;

/// <summary>
/// Links the level's teleporters to paths: what falls into an entrance goes on from its exit, and through the next
/// entrance below that.
/// </summary>
internal sealed class TeleportChains
{
    private readonly Dictionary<BlockManager, BlockManager> _exits;
    private readonly HashSet<BlockManager> _ends;

    private TeleportChains(BoardGrid grid, IReadOnlyList<LevelTeleporter> teleporters)
    {
        _exits = teleporters.ToDictionary(teleporter => grid[teleporter.Entrance], teleporter => grid[teleporter.Exit]);
        _ends = [.. _exits.Keys, .. _exits.Values];
    }

    /// <summary>Marks the entrances on the board and returns the paths that lead through them.</summary>
    public static FallPath[] TeleportSetUp(BoardGrid grid, IReadOnlyList<LevelTeleporter> teleporters) =>
        teleporters.Count == 0 ? [] : [.. new TeleportChains(grid, teleporters).Paths()];

    private IEnumerable<FallPath> Paths()
    {
        var entrances = _exits.Keys.ToList();
        foreach (var entrance in entrances)
            entrance.IsTeleportEntrance = true;
        while (entrances.Count > 0)
        {
            // the one that no other leads to; a ring has none and begins anywhere
            var first = entrances.Find(entrance => !entrances.Exists(other => Follower(other) == entrance))
                ?? entrances[0];
            var path = Segment(first, Direction.Up).Reverse().ToList();
            for (var entrance = first; entrance is not null && entrances.Remove(entrance);
                entrance = Follower(entrance))
            {
                path.Add(entrance);
                path.AddRange(Segment(_exits[entrance], Direction.Down));
            }

            yield return new FallPath([.. path.Distinct()], isTeleport: true);
        }
    }

    // the entrance that the column below an exit leads to
    private BlockManager? Follower(BlockManager entrance)
    {
        var cell = _exits[entrance][Direction.Down];
        while (cell is not null && !_ends.Contains(cell))
            cell = cell[Direction.Down];
        return cell is not null && _exits.ContainsKey(cell) ? cell : null;
    }

    // from a teleporter's cell to the last one before another teleporter's
    private IEnumerable<BlockManager> Segment(BlockManager from, Direction side)
    {
        yield return from;
        for (var cell = from[side]; cell is not null && !_ends.Contains(cell); cell = cell[side])
            yield return cell;
    }
}
