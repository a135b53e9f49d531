namespace Marrowbloom.Board.Documents;

/// <summary>The cells that something lies over, counted from its anchor: the top left of the box around it.</summary>
internal sealed class Footprint
{
    public static readonly Footprint One = Box(1, 1);

    /// <summary>For a form whose size the level tells; in a sketch it is as large as its block of letters.</summary>
    public static readonly Footprint AnyBox = Box(1, 1);

    private Footprint(CellPlace[] cells) =>
        (Cells, Rows, Columns) = (cells, cells.Max(cell => cell.Row) + 1, cells.Max(cell => cell.Column) + 1);

    /// <summary>Row by row.</summary>
    public IReadOnlyList<CellPlace> Cells { get; }

    public int Rows { get; }

    public int Columns { get; }

    /// <exception cref="LevelRefusedException">No board has room for it.</exception>
    public static Footprint Box(int rows, int columns) =>
        rows is >= 1 and <= LevelDocument.MostRows && columns is >= 1 and <= LevelDocument.MostColumns
            ? new([.. Enumerable.Range(0, rows * columns).Select(i => new CellPlace(i / columns, i % columns))])
            : throw new LevelRefusedException($"nothing on a board can be {rows} by {columns} cells");

    /// <summary>A shape drawn row by row, with "." where it has no cell.</summary>
    public static Footprint Of(params string[] rows) => new([.. rows.SelectMany((text, row) =>
        Enumerable.Range(0, text.Length).Where(column => text[column] != '.')
            .Select(column => new CellPlace(row, column)))]);

    public IEnumerable<CellPlace> At(CellPlace anchor) =>
        Cells.Select(cell => new CellPlace(anchor.Row + cell.Row, anchor.Column + cell.Column));
}
