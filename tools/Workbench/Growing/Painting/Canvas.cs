using System.Text;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Workbench.Growing.Design;

namespace Marrowbloom.Workbench.Growing.Painting;

/// <summary>A board while it is painted, and the legend and picture that it comes to.</summary>
internal sealed class Canvas(Outline outline)
{
    public const int LongestLine = 120;

    private const string Letters = "ADEFGKMNPQSTUYZabdefghknpqrstuvyz";

    // the letters that every sketch knows
    private static readonly Dictionary<string, char> Usual = new (string Word, char Letter)[]
        {
            ("", 'o'), ("jelly", 'j'), ("double-jelly", 'J'),
            ("row-rocket", 'H'), ("column-rocket", 'V'), ("bomb", 'B'), ("rainbow", 'R'),
            ("blue", '1'), ("orange", '2'), ("purple", '3'), ("yellow", '4'), ("green", '5'), ("red", '6'),
        }
        .Concat(Catalogue.Forms.Where(form => form.Letter is not null)
            .Select(form => (form.Word, Letter: form.Letter!.Value)))
        .ToDictionary(row => row.Word, row => row.Letter);

    private readonly Dictionary<CellPlace, Thing> _things = [];
    private readonly Dictionary<CellPlace, int> _jelly = [];
    private readonly HashSet<(CellPlace, CellPlace)> _wires = [];

    public int Taken => _things.Count;

    /// <summary>What a letter means in every sketch.</summary>
    public static string WordOf(char letter) => Usual.First(row => row.Value == letter).Key;

    /// <summary>Where nothing stands; jelly may lie there.</summary>
    public bool IsFree(CellPlace cell) => outline.Has(cell) && !_things.ContainsKey(cell);

    public bool HasJelly(CellPlace cell) => _jelly.ContainsKey(cell);

    /// <summary>Whether a sketch can say this word on this cell, with the jelly that lies there.</summary>
    public bool Takes(CellPlace cell, string word) =>
        IsFree(cell) && Say(word, _jelly.GetValueOrDefault(cell)) is not null;

    public void Put(string word, IEnumerable<CellPlace> cells)
    {
        var thing = new Thing(word);
        foreach (var cell in cells)
            _things[cell] = thing;
    }

    /// <returns>False where what stands there can't have jelly below it.</returns>
    public bool LayJelly(CellPlace cell, int layers)
    {
        if (Say(_things.GetValueOrDefault(cell)?.Word ?? "", layers) is null)
            return false;
        _jelly[cell] = layers;
        return true;
    }

    /// <summary>Fences cells in, but for the edge of the board.</summary>
    /// <returns>How many wires that takes.</returns>
    public int Fence(List<CellPlace> cells)
    {
        foreach (var cell in cells)
        {
            foreach (var (rows, columns) in new[] { (-1, 0), (0, -1), (1, 0), (0, 1) })
            {
                var next = new CellPlace(cell.Row + rows, cell.Column + columns);
                if (outline.Has(next) && !cells.Contains(next))
                    _wires.Add(rows + columns < 0 ? (next, cell) : (cell, next));
            }
        }
        return _wires.Count;
    }

    /// <summary>The line of the legend, if any is needed, an empty line and the picture.</summary>
    public string Write()
    {
        var (picture, legend) = (new StringBuilder(), new List<(string Meaning, Thing? Own)>());
        for (var row = 0; row < outline.Rows; row++)
        {
            var below = "";
            for (var column = 0; column < outline.Columns; column++)
            {
                var cell = new CellPlace(row, column);
                picture.Append(outline.Has(cell) ? Letter(cell, legend) : '.');
                if (_wires.Contains((cell, cell with { Column = column + 1 })))
                    picture.Append('|');
                below += _wires.Contains((cell, cell with { Row = row + 1 })) ? '-' : ' ';
            }
            picture.Append('\n').Append(below.Contains('-') ? below.TrimEnd() + '\n' : "");
        }

        var entries = legend.Select((entry, i) => $"{Letters[i]} {entry.Meaning}").Chunk(4)
            .SelectMany(four => four.Chunk(Line(four).Length > LongestLine ? 2 : 4));
        return $"{string.Concat(entries.Select(line => Line(line) + '\n'))}\n{picture}";
    }

    private static string Line(string[] entries) => $"legend   {string.Join(", ", entries)}";

    // a cover names the jelly below it in its own word, and only some can
    private static string? Say(string word, int jelly)
    {
        if (jelly == 0)
            return word;
        var ground = jelly == 1 ? "jelly" : "double-jelly";
        if (word.Length == 0)
            return ground;
        var form = SketchWords.Read(word).Form;
        if (form is null or { Cell: null, Shape: null })
            return $"{word} + {ground}";
        var onJelly = SketchWords.OnJelly(word, jelly);
        return Catalogue.Forms.Any(other => other.Word == onJelly) ? onJelly : null;
    }

    private char Letter(CellPlace cell, List<(string Meaning, Thing? Own)> legend)
    {
        var thing = _things.GetValueOrDefault(cell);
        var meaning = Say(thing?.Word ?? "", _jelly.GetValueOrDefault(cell))!;
        if (Usual.TryGetValue(meaning, out var usual))
            return usual;

        // what is as large as its block of letters must not run into its neighbour
        var entry = (meaning, SketchWords.Read(thing!.Word).Form?.Shape == Footprint.AnyBox ? thing : null);
        if (!legend.Contains(entry))
            legend.Add(entry);
        return Letters[legend.IndexOf(entry)];
    }

    private sealed class Thing(string word)
    {
        public string Word => word;
    }
}
