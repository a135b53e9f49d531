using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Finds what the goals need and only blasts may still hit: it holds up its own column, and where the pieces beside it
/// are gone, no new ones come.
/// </summary>
internal static class ReachCheck
{
    public static List<string> Faults(LevelDocument document)
    {
        var faults = new List<string>();

        // a shelf without an open cell is there for blasts
        var places = LevelField.Of(document).Where(field => field.OpenCells > 0).SelectMany(field => field.Cells);
        new LevelPlayer().Play(document, seed: 1, level =>
        {
            var shut = OutOfReach(level);
            faults.AddRange(places.Select(place => level.Grid[place])
                .Where(cell => shut.Contains(cell) && GoalWorth.IsWanted(level, cell))
                .Select(cell => $"new pieces never come beside the {cell.Element!.Form} on {cell}"));
            return null;
        });
        return faults;
    }

    // opens whatever a group can reach, until no more opens
    private static HashSet<BlockManager> OutOfReach(GamePlay level)
    {
        var shut = level.Grid.UsableCells.Where(HoldsUp).ToHashSet();
        while (shut.Where(IsInReach).SelectMany(CellsOf).ToList() is { Count: > 0 } opened)
            shut.ExceptWith(opened);
        return shut;

        bool IsInReach(BlockManager cell) => Beside(cell).Any(next =>
            IsFed(next) && (cell.Element!.Traits.JoinsGroups || Beside(next).Any(IsFed)));

        // whatever comes out of a teleporter goes on coming
        bool IsFed(BlockManager cell)
        {
            for (var row = cell.Row; row >= 0; row--)
            {
                var above = level.Grid[row, cell.Column];
                if (above.IsWall || shut.Contains(above) || (above.IsTeleportEntrance && above != cell))
                    return false;
                if (level.Document.Teleporters.Any(teleporter => teleporter.Exit == above.Place))
                    return true;
            }

            return true;
        }
    }

    private static bool HoldsUp(BlockManager cell) => cell.Element is { Traits.Fall: Fall.Stops or Fall.AsBody };

    private static IEnumerable<BlockManager> CellsOf(BlockManager cell) => [cell, .. cell.ObjectCells];

    private static IEnumerable<BlockManager> Beside(BlockManager cell) =>
        BlockManager.SpreadOrder.Select(side => cell[side]).OfType<BlockManager>().Where(next => next.IsPlayable);
}
