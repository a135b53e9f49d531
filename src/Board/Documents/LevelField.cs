/*
 * Splits the playable cells of a level into fields and tells for each how large its biggest open
 * group is and whether a goal needs it. Of gathers the cells and hands them to Parts, a flood fill
 * over the four neighbours, then runs Parts again over the open cells of each field. Needed finds
 * the cells that goals point at. Parts empties the set it is given, so pass it one that is not
 * read afterwards.
 */
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// A part of a board that no group crosses: gaps and lasting wires lie around it. What stands there is for groups of
/// its own pieces, and for blasts.
/// </summary>
/// <param name="Cells">Its playable cells.</param>
/// <param name="OpenCells">How many of its open plain cells touch.</param>
/// <param name="IsNeeded">Something that a goal asks for stands there.</param>
internal sealed record LevelField(IReadOnlySet<CellPlace> Cells, int OpenCells, bool IsNeeded)
{
    /// <summary>All fields of a level.</summary>
    public static List<LevelField> Of(LevelDocument level)
    {
        // Parts looks a border up as (from, to), so a wire stored one way only would stop the fill
        // from just one side.
        var barred = level.Wires.Where(wire => !wire.IsBreakable)
            .SelectMany(wire => ((CellPlace, CellPlace)[])[(wire.First, wire.Second), (wire.Second, wire.First)])
            .ToHashSet();
        var (playable, open) = (new HashSet<CellPlace>(), new HashSet<CellPlace>());
        for (var row = 0; row < level.Rows; row++)
        {
            for (var column = 0; column < level.Columns; column++)
            {
                if (!level[row, column].Cell.IsPlayable)
                    continue;
                playable.Add(new(row, column));
                if (level[row, column] is { Cell.Cover: null, Piece.Form: null })
                    open.Add(new(row, column));
            }
        }

        open.ExceptWith(level.Objects.Where(placed => placed.Form.Seat == Seat.Cover)
            .SelectMany(placed => placed.Shape.At(placed.Anchor)));
        var needed = Needed(level);
        // The inner Parts gets a fresh set, as it would drain the open cells. Open groups of 5 and
        // 3 cells give 5; a field without open cells gives 0.
        return [.. Parts(playable, barred).Select(field => new LevelField(
            field, Parts([.. open.Where(field.Contains)], []).Select(part => part.Count).DefaultIfEmpty().Max(),
            needed.Overlaps(field)))];
    }

    private static HashSet<CellPlace> Needed(LevelDocument level)
    {
        var goals = GoalSlot.All(level).Select(slot => slot.Kind).ToHashSet();
        var needed = level.Placements.Where(placed => placed.Form.Kind.Goal is { } goal && goals.Contains(goal))
            .SelectMany(placed => placed.Shape.At(placed.Anchor)).ToHashSet();
        if (goals.Contains(GoalKind.Jelly))
        {
            // Cells lie row by row: with 9 columns, index 20 is row 2, column 2.
            needed.UnionWith(level.Cells.Index().Where(cell => cell.Item.Cell.Jelly > 0)
                .Select(cell => new CellPlace(cell.Index / level.Columns, cell.Index % level.Columns)));
        }

        return needed;
    }

    private static IEnumerable<HashSet<CellPlace>> Parts(
        HashSet<CellPlace> cells, HashSet<(CellPlace, CellPlace)> barred)
    {
        while (cells.Count > 0)
        {
            var (part, edge) = (new HashSet<CellPlace>(), new Queue<CellPlace>([cells.First()]));
            cells.Remove(edge.Peek());
            while (edge.TryDequeue(out var cell))
            {
                part.Add(cell);
                foreach (var next in (CellPlace[])[cell with { Row = cell.Row - 1 }, cell with { Row = cell.Row + 1 },
                    cell with { Column = cell.Column - 1 }, cell with { Column = cell.Column + 1 }])
                {
                    // Remove answers whether the cell is still free and claims it at once, so no
                    // cell is queued twice. Neighbours off the board were never in the set.
                    if (!barred.Contains((cell, next)) && cells.Remove(next))
                        edge.Enqueue(next);
                }
            }

            yield return part;
        }
    }
}
