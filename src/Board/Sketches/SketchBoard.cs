using System.Xml.Linq;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Sketches;

/// <summary>
/// The pictures of a sketch. The first shows the board; further ones what lies over or under its pieces.
/// </summary>
internal sealed class SketchBoard
{
    private const char Wire = '|';
    private const char WireBelow = '-';
    private const char Nothing = '.';

    private static readonly (char Letter, string Word)[] Plain =
    [
        (Nothing, "gap"), ('o', "plain"), ('j', "jelly"), ('J', "double-jelly"),
        ('1', "blue"), ('2', "orange"), ('3', "purple"), ('4', "yellow"), ('5', "green"), ('6', "red"),
        ('H', "row-rocket"), ('V', "column-rocket"), ('B', "bomb"), ('R', "rainbow"),
    ];

    private static Dictionary<char, SketchTerm[]>? _usual;

    private readonly Dictionary<char, SketchTerm[]> _letters = new(_usual ??= Usual());
    private readonly List<Picture> _pictures = [];

    /// <summary>The hits that every wire takes; nothing: none breaks.</summary>
    public int? WireHits { get; set; } = 1;

    /// <summary>Takes an entry of the legend: a letter, then what it stands for, joined by "+".</summary>
    public void Name(string entry)
    {
        if (entry is not [not (Wire or WireBelow or Nothing or '#') and var letter, ' ', .. var meaning])
            throw new LevelRefusedException($"\"{entry}\" does not begin with a letter for the picture");
        _letters[letter] = [.. SketchWords.Split(meaning, '+').Select(SketchWords.Read)];
    }

    // Pictures are parted by empty lines. Bars and dashes between the cells are wires, not cells.
    public void Read(string[] lines, int at)
    {
        Picture? picture = null;
        for (; at < lines.Length; at++)
        {
            var line = lines[at];
            if (line.Length == 0)
            {
                picture = null;
                continue;
            }
            if (picture is null)
                _pictures.Add(picture = new(at + 1, [], []));
            if (line.Contains(WireBelow))
            {
                for (var column = 0; column < line.Length; column++)
                {
                    if (line[column] == WireBelow)
                        picture.Wires.Add((new(picture.Rows.Count - 1, column), new(picture.Rows.Count, column)));
                }
                continue;
            }
            var cells = "";
            foreach (var letter in line)
            {
                if (letter == Wire)
                    picture.Wires.Add(
                        (new(picture.Rows.Count, cells.Length - 1), new(picture.Rows.Count, cells.Length)));
                else if (_letters.ContainsKey(letter))
                    cells += letter;
                else
                    throw new LevelRefusedException($"'{letter}' stands for no cell", at + 1);
            }
            picture.Rows.Add(cells);
        }
        CheckSizes(lines.Length);
    }

    /// <summary>Writes the grids of codes and the wires.</summary>
    /// <returns>The elements that are drawn, row by row.</returns>
    public List<Drawn> Write(SketchWriter sketch)
    {
        var board = _pictures[0];
        var (rows, columns) = (board.Rows.Count, board.Rows[0].Length);
        var (cells, pieces) = (new int[rows, columns], new int[rows, columns]);
        var drawn = new List<Drawn>();
        foreach (var picture in _pictures)
        {
            var taken = new HashSet<(CellPlace, Form)>();
            for (var row = 0; row < rows; row++)
            {
                for (var column = 0; column < columns; column++)
                {
                    var letter = picture.Rows[row][column];
                    if (picture == board)
                        cells[row, column] = CellCode.Plain;
                    else if (letter == Nothing)
                        continue;
                    foreach (var term in _letters[letter])
                    {
                        cells[row, column] = term.Cell ?? cells[row, column];
                        if (term.Form is { } form)
                        {
                            if (taken.Contains((new(row, column), form)))
                                continue;
                            drawn.Add(Measure(picture, new(row, column), term, taken));
                        }
                        pieces[row, column] = term.Piece ?? pieces[row, column];
                    }
                }
            }
        }

        foreach (var (name, codes) in new[] { ("BlockTag", cells), ("CandyTag", pieces) })
        {
            for (var row = 0; row < rows; row++)
                sketch.Add(name, string.Join(',', Enumerable.Range(0, columns).Select(column => codes[row, column])));
        }
        foreach (var (first, second) in board.Wires)
            sketch.Add("Stick", new XElement[]
            {
                new("Block1Row", first.Row), new("Block1Col", first.Column), new("Block2Row", second.Row),
                new("Block2Col", second.Column), new("IsBreakable", $"{WireHits is not null}"),
                    new("Count", WireHits ?? 1),
            });

        // a piece that has no cell to stand on takes no setting
        drawn.RemoveAll(one => one.Form.Seat == Seat.Piece
            && CellCode.Find(cells[one.Anchor.Row, one.Anchor.Column]) is not { HasPiece: true });
        return [.. drawn.OrderBy(one => (one.Anchor.Row, one.Anchor.Column))];
    }

    private static Dictionary<char, SketchTerm[]> Usual() =>
        Plain.Concat(Catalogue.FormsBy("letter", form => form.Letter).Select(form => (form.Key, form.Value.Word)))
            .ToDictionary(row => row.Item1, row => new[] { SketchWords.Read(row.Item2) });

    // an object is a block of one letter, met first at the left end of its top row
    private static Drawn Measure(Picture picture, CellPlace first, SketchTerm term, HashSet<(CellPlace, Form)> taken)
    {
        var form = term.Form!;
        if (form.Shape is not { } shape)
            return new(form, first, Footprint.One, term.Words);
        var letter = picture.At(first);
        if (shape == Footprint.AnyBox)
        {
            var (rows, columns) = (1, 1);
            while (picture.At(first with { Row = first.Row + rows }) == letter)
                rows++;
            while (picture.At(first with { Column = first.Column + columns }) == letter)
                columns++;
            shape = Footprint.Box(rows, columns);
        }

        var anchor = first with { Column = first.Column - shape.Cells[0].Column };
        foreach (var place in shape.At(anchor))
        {
            if (picture.At(place) != letter || !taken.Add((place, form)))
                throw new LevelRefusedException(
                    $"the {form} on {first} needs '{letter}' on {place}", picture.Line + first.Row);
        }
        return new(form, anchor, shape, term.Words);
    }

    private void CheckSizes(int lastLine)
    {
        if (_pictures is not [{ Rows.Count: > 0 } board, ..])
            throw new LevelRefusedException("the sketch shows no board", lastLine);
        foreach (var picture in _pictures)
        {
            for (var row = 0; row < Math.Max(picture.Rows.Count, board.Rows.Count); row++)
            {
                if (row >= picture.Rows.Count || row >= board.Rows.Count
                    || picture.Rows[row].Length != board.Rows[0].Length)
                    throw new LevelRefusedException(
                        "this row is not as long as the first, or missing", picture.Line + row);
            }
        }
    }

    private sealed record Picture(int Line, List<string> Rows, List<(CellPlace First, CellPlace Second)> Wires)
    {
        public char At(CellPlace place) =>
            Rows.ElementAtOrDefault(place.Row)?.ElementAtOrDefault(place.Column) ?? default;
    }
}
