using Marrowbloom.Board.Documents;

namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>The shape of a board, with the markings of what it pictures.</summary>
internal sealed class Outline(string kind, string name, string[] picture)
{
    public const string Plain = "plain";
    public const string Picture = "picture";
    public const string Holes = "holes";
    public const string Small = "small";
    public const string Rooms = "rooms";

    /// <summary>Rows, and columns.</summary>
    public const int Most = 9;

    public string Kind => kind;

    public string Name => name;

    public int Rows => picture.Length;

    public int Columns => picture[0].Length;

    /// <summary>Row by row.</summary>
    public IReadOnlyList<CellPlace> Cells { get; } = Find(picture, letter => letter != '.');

    public IReadOnlyList<CellPlace> Marks { get; } = Find(picture, letter => letter == '*');

    /// <summary>Where the second element of a theme stands.</summary>
    public IReadOnlyList<CellPlace> Trim { get; } = Find(picture, letter => letter == '+');

    /// <summary>And the third.</summary>
    public IReadOnlyList<CellPlace> Guests { get; } = Find(picture, letter => letter == '#');

    /// <summary>The cells with a piece of their own, by the letters of a sketch.</summary>
    public IReadOnlyList<(CellPlace Cell, char Letter)> Pieces { get; } =
        [.. Find(picture, letter => !".o*+#@".Contains(letter)).Select(cell => (cell, picture[cell.Row][cell.Column]))];

    /// <summary>The cells of a figure that is woven of two colours.</summary>
    public IReadOnlyList<CellPlace> Figure { get; } = Find(picture, letter => letter == '@');

    /// <summary>Two colours for the figure, then two for the ground around it.</summary>
    public string[] Threads { get; init; } = [];

    public bool HasPowers => Pieces.Any(piece => char.IsLetter(piece.Letter));

    /// <summary>The same with one colour around its figure; nothing where there is no second one.</summary>
    public Outline? Calmer =>
        Figure.Count > 0 && Threads.Length > 3 ? new(kind, name, picture) { Threads = Threads[..3] } : null;

    public bool IsSymmetric => kind != Rooms && Cells.All(cell => Has(Mirror(cell)));

    /// <summary>
    /// The same seen in a mirror. Two rooms stay as they are, since their pieces go from left to right, and so does
    /// what is read: a letter or a figure in a mirror is another one, or none.
    /// </summary>
    public Outline Mirrored =>
        kind == Rooms || IsRead ? this : new(kind, name, [.. picture.Select(row => new string([.. row.Reverse()]))])
        {
            Threads = Threads,
        };

    private bool IsRead => name.Split(' ').Any(word => word is "letter" or "figure" or "sign");

    /// <summary>A picture without the gaps around it.</summary>
    public static string[] Trimmed(string[] picture)
    {
        var rows = picture.SkipWhile(IsGap).Reverse().SkipWhile(IsGap).Reverse().ToArray();
        var left = rows.Min(row => row.TakeWhile(letter => letter == '.').Count());
        var right = rows.Max(row => row.TrimEnd('.').Length);
        return [.. rows.Select(row => row[left..right])];

        static bool IsGap(string row) => row.All(letter => letter == '.');
    }

    /// <summary>The column of gaps between two rooms.</summary>
    public int Divide => Enumerable.Range(0, Columns).First(column => Cells.All(cell => cell.Column != column));

    public bool Has(CellPlace cell) =>
        cell.Row >= 0 && cell.Row < Rows && cell.Column >= 0 && cell.Column < Columns
        && picture[cell.Row][cell.Column] != '.';

    public CellPlace Mirror(CellPlace cell) => cell with { Column = Columns - 1 - cell.Column };

    public bool IsShapeOf(LevelDocument level) => level.Rows == Rows && level.Columns == Columns
        && level.Cells.Index().All(cell =>
            cell.Item.Cell.IsPlayable == Has(new(cell.Index / Columns, cell.Index % Columns)));

    private static CellPlace[] Find(string[] picture, Func<char, bool> suits) => [.. picture.SelectMany((text, row) =>
        Enumerable.Range(0, text.Length).Where(column => suits(text[column]))
            .Select(column => new CellPlace(row, column)))];
}
