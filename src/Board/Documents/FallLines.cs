namespace Marrowbloom.Board.Documents;

/// <summary>Where pieces can ever fall in a level, once all that can be broken is gone.</summary>
internal static class FallLines
{
    /// <summary>The cells that a piece passes from here on, through teleporters, this one first.</summary>
    public static IEnumerable<CellPlace> Below(this LevelDocument level, CellPlace place)
    {
        var passed = new HashSet<CellPlace>();
        while (place.Row < level.Rows && !level[place].Cell.IsWall && passed.Add(place))
        {
            yield return place;
            if (level.HasFixedWireBelow(place))
                yield break;
            place = level.Teleporters.Where(teleporter => teleporter.Entrance == place)
                .Select(teleporter => teleporter.Exit)
                .DefaultIfEmpty(place with { Row = place.Row + 1 }).First();
        }
    }

    /// <summary>
    /// How many pieces can ever stand on a cell, one after another; nothing where new ones keep coming.
    /// </summary>
    public static int? PiecesFor(this LevelDocument level, CellPlace place)
    {
        for (var pieces = 0; ; place = place with { Row = place.Row - 1 })
        {
            if (place.Row == 0 || level.Teleporters.Any(teleporter => teleporter.Exit == place))
                return null;
            pieces += level[place].Cell.HasPiece ? 1 : 0;
            var above = place with { Row = place.Row - 1 };
            if (level[above].StopsForGood() || level.HasFixedWireBelow(above)
                || level.Teleporters.Any(teleporter => teleporter.Entrance == above))
            {
                return pieces;
            }
        }
    }

    private static bool StopsForGood(this LevelCell cell) =>
        cell.Cell.IsWall || cell is { Cell.Cover.StopsForGood: true } or { Piece.Form.StopsForGood: true };

    private static bool HasFixedWireBelow(this LevelDocument level, CellPlace place) => level.Wires.Any(wire =>
        !wire.IsBreakable && wire.First.Column == place.Column && wire.Second.Column == place.Column
        && Math.Min(wire.First.Row, wire.Second.Row) == place.Row);
}
