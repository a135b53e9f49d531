using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Growing.Painting;

/// <summary>
/// The words by which a motif says where it paints. Most follow the outline, so that an idea fits its picture.
/// </summary>
/// <param name="outline">The board.</param>
/// <param name="stencils">The figures that have a name.</param>
/// <param name="painted">The cells of a part that is painted already; nothing for a word that names no part.</param>
internal sealed class Places(
    Outline outline, Dictionary<string, Stencil> stencils, Func<string, IEnumerable<CellPlace>?> painted)
{
    // a figure of which more is cut away can no longer be told
    private const double LeastOfFigure = 0.8;

    /// <summary>The cells that a text like "floor 3 &amp; not around A" means.</summary>
    public List<CellPlace> Of(string text) =>
        [.. Paragraph.Items(text, '&')
            .Aggregate(outline.Cells.AsEnumerable(), (cells, term) => cells.Intersect(Term(term)))];

    private IEnumerable<CellPlace> Term(string text) => text.Split(' ', 2) switch
    {
        ["all"] => outline.Cells,
        ["marks"] => outline.Marks,
        ["trim"] => outline.Trim,
        ["guests"] => outline.Guests,
        ["rim"] => Where(cell => Depth(cell) == 0),
        ["band"] => Where(cell => Depth(cell) == 1),
        ["inside"] => Where(cell => Depth(cell) >= 1),
        ["core"] => Core(),
        ["upper"] => Where(cell => 2 * cell.Row + 1 < outline.Rows),
        ["lower"] => Where(cell => 2 * cell.Row + 1 > outline.Rows),
        ["floor", var count] => Where(cell => Beyond(cell, 1, 0) < Whole(count)),
        ["roof", var count] => Where(cell => Beyond(cell, -1, 0) < Whole(count)),
        ["sides", var count] => Where(cell => Math.Min(Beyond(cell, 0, -1), Beyond(cell, 0, 1)) < Whole(count)),
        ["storey", var count] => Where(cell => Beyond(cell, 1, 0) == Whole(count)),
        ["row", var count] => Where(cell => outline.Rows - 1 - cell.Row == Whole(count)),
        ["tall"] => Where(cell => Beyond(cell, 1, 0) + Beyond(cell, -1, 0) >= 4),
        ["not", var other] => outline.Cells.Except(Term(other)),
        ["around", var other] => Near(other, (rows, columns) => Math.Max(Math.Abs(rows), Math.Abs(columns)) == 1),
        ["beside", var other] => Near(other, (rows, columns) => Math.Abs(rows) + Math.Abs(columns) == 1),
        ["upon", var other] => Near(other, (rows, columns) => columns == 0 && rows == -1),
        ["above", var other] => Near(other, (rows, columns) => columns == 0 && rows < 0),
        ["below", var other] => Near(other, (rows, columns) => columns == 0 && rows > 0),
        ["across", var other] => Near(other, (rows, _) => rows == 0),
        [var name] when painted(name) is { } cells => cells,
        [var name] when stencils.TryGetValue(name, out var stencil) => Figure(stencil),
        _ => throw new UsageException($"\"{text}\" is no place"),
    };

    private IEnumerable<CellPlace> Where(Func<CellPlace, bool> suits) => outline.Cells.Where(suits);

    private List<CellPlace> Figure(Stencil stencil) => stencil.On(outline) is var cells
        && (stencil.IsPattern || cells.Count(outline.Has) >= LeastOfFigure * cells.Count) ? cells : [];

    private IEnumerable<CellPlace> Core()
    {
        var depth = outline.Cells.Max(Depth);
        while (depth > 1 && outline.Cells.Count(cell => Depth(cell) >= depth) < 5)
            depth--;
        return Where(cell => Depth(cell) >= depth);
    }

    private IEnumerable<CellPlace> Near(string other, Func<int, int, bool> isNear)
    {
        var cells = Term(other).Where(outline.Has).ToList();
        return Where(cell =>
            !cells.Contains(cell) && cells.Exists(one => isNear(cell.Row - one.Row, cell.Column - one.Column)));
    }

    // the steps that one can go from a cell in any direction without leaving the board
    private int Depth(CellPlace cell) => Enumerable.Range(1, outline.Rows).TakeWhile(steps =>
        Enumerable.Range(-steps, 2 * steps + 1).All(rows => steps - Math.Abs(rows) is var columns
            && outline.Has(new(cell.Row + rows, cell.Column - columns))
            && outline.Has(new(cell.Row + rows, cell.Column + columns))))
        .Count();

    // the cells that lie further in one direction, across gaps
    private int Beyond(CellPlace cell, int rows, int columns) => Enumerable.Range(1, LevelDocument.MostRows)
        .Count(steps => outline.Has(new(cell.Row + steps * rows, cell.Column + steps * columns)));

    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
