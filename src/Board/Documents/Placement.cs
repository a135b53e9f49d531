using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>An element that stands on the board when the level starts.</summary>
/// <param name="Form">What it is.</param>
/// <param name="Anchor">Its cell, or the top left of its shape.</param>
/// <param name="Shape">Its cells.</param>
/// <param name="Index">Its number among those of its kind, from 0: row by row, or as the document lists them.</param>
internal readonly record struct Placement(Form Form, CellPlace Anchor, Footprint Shape, int Index = 0)
{
    /// <summary>What the grids of codes place, row by row, and then these others.</summary>
    public static IEnumerable<Placement> All(IReadOnlyList<LevelCell> cells, int columns, IEnumerable<Placement> others)
    {
        var counts = new Dictionary<ElementKind, int>();
        foreach (var placed in OfCells(cells, columns).Concat(others))
        {
            var index = counts.GetValueOrDefault(placed.Form.Kind);
            counts[placed.Form.Kind] = index + 1;
            yield return placed with { Index = index };
        }
    }

    private static IEnumerable<Placement> OfCells(IReadOnlyList<LevelCell> cells, int columns)
    {
        for (var i = 0; i < cells.Count; i++)
        {
            if (cells[i] is { Cell.HasPiece: true, Piece.Form: { } piece })
                yield return new(piece, new(i / columns, i % columns), Footprint.One);
            if (cells[i].Cell.Cover is { } cover)
                yield return new(cover, new(i / columns, i % columns), Footprint.One);
        }
    }
}
