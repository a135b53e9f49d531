using System.Globalization;
using SkiaSharp;

namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>
/// Reads the letters, marks, measures and kerning that the typeface is made from; the file itself tells its form.
/// </summary>
internal sealed class StrokesFile
{
    private sealed record Mark(string Anchor, SKPath Lines);

    private readonly Dictionary<string, Mark> _marks = [];
    private readonly List<(string Left, string Right, int Units)> _kerning = [];

    public Dictionary<string, float> Measures { get; } = [];

    public SortedDictionary<int, Letter> Letters { get; } = [];

    /// <summary>Reads the file. Broken lines are told to the report and left out.</summary>
    public static StrokesFile Read(string file, ContentReport report)
    {
        var typeface = new StrokesFile();
        var (section, lines) = ("", File.ReadAllLines(file));
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//")
                continue;
            if (words is ["[measures]" or "[marks]" or "[glyphs]" or "[kerning]"])
            {
                section = words[0];
                continue;
            }

            try
            {
                switch (section)
                {
                    case "[measures]": typeface.Measures.Add(words[0], Number(words[1])); break;
                    case "[marks]": typeface._marks.Add(words[0], typeface.ReadMark(words)); break;
                    case "[glyphs]": typeface.ReadLetter(words); break;
                    case "[kerning]": typeface.ReadKerning(words); break;
                    default: throw new FormatException("a line before the first section");
                }
            }
            catch (Exception fault) when (fault is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                report.Error(file, i + 1, $"'{lines[i]}' isn't understood: {fault.Message}");
            }
        }

        foreach (var name in new[] { "stroke", "mark", "em", "baseline", "ascent", "descent", "line" })
        {
            if (!typeface.Measures.ContainsKey(name))
                report.Error(file, 0, $"the measure '{name}' is missing");
        }

        return typeface;
    }

    /// <summary>All pairs that stand closer or wider than their room says.</summary>
    public SortedDictionary<(int Left, int Right), int> KerningPairs()
    {
        var pairs = new SortedDictionary<(int, int), int>();
        foreach (var (left, right, units) in _kerning)
        {
            foreach (var first in left.SelectMany(letter => Family(letter, onRight: false)))
            {
                foreach (var second in right.SelectMany(letter => Family(letter, onRight: true)))
                    pairs[(first, second)] = units;
            }
        }

        return pairs;
    }

    // A letter and all that are made from it; on the right side the mark of a small letter needs its room.
    private IEnumerable<int> Family(char letter, bool onRight) => Letters.Values.Where(other => other.Code == letter
        || (other.MadeFrom.Contains(letter) && !(onRight && other.HasMarkOnTop && char.IsLower((char)other.Code))))
        .Select(other => other.Code);

    // "acute top M-5 1L7 -13", or made from others: "acute2 = circumflex@-6,0 + acute@24,-18"
    private Mark ReadMark(string[] words)
    {
        if (words[1] != "=")
            return new(words[1], Lines(string.Join(' ', words[2..])));
        using var lines = new SKPathBuilder();
        var anchor = "";
        foreach (var (name, place) in Parts(words[2..]))
        {
            var part = Marked(name);
            if (anchor == "")
                anchor = part.Anchor;
            lines.AddPath(part.Lines, place?.X ?? 0, place?.Y ?? 0);
        }

        return new(anchor, lines.Detach());
    }

    // "R 94 19 top=28,-27 M0 100V14…", or made from others: "ớ 97 15 = o + horn + acute"
    private void ReadLetter(string[] words)
    {
        var code = Code(words[0]);
        var made = Array.IndexOf(words, "=", 1);
        var anchors = words.Skip(3).Where(word => word.Length > 1 && word.Contains('=')).Select(word => word.Split('='))
            .ToDictionary(pair => pair[0], pair => Point(pair[1]));
        if (made < 0)
        {
            Letters.Add(code, new(code, Whole(words[1]), Whole(words[2]), anchors)
            {
                Lines = Lines(string.Join(' ', words.Skip(3 + anchors.Count))),
                MarkLines = new(),
            });
            return;
        }

        var parts = Parts(words[(made + 1)..]).ToList();
        var first = Known(parts[0].Name);
        if (anchors.Count == 0)
            anchors = first.Anchors.ToDictionary();
        using var lines = new SKPathBuilder(first.Lines);
        using var markLines = new SKPathBuilder(first.MarkLines);
        var hasMarkOnTop = first.HasMarkOnTop;
        foreach (var (name, place) in parts.Skip(1))
        {
            if (_marks.TryGetValue(name, out var mark))
            {
                var at = place ?? (anchors.TryGetValue(mark.Anchor, out var anchor) ? anchor
                    : throw new FormatException($"there is no anchor '{mark.Anchor}' for '{name}'"));
                markLines.AddPath(mark.Lines, at.X, at.Y);
                hasMarkOnTop |= mark.Anchor == "top";
            }
            else
            {
                lines.AddPath(Known(name).Lines, place?.X ?? 0, place?.Y ?? 0);
            }
        }

        var (advance, room) = made > 1 ? (Whole(words[1]), Whole(words[2])) : (first.Advance, first.Room);
        Letters.Add(code, new(code, advance, room, anchors)
        {
            Lines = lines.Detach(),
            MarkLines = markLines.Detach(),
            MadeFrom = [first.Code, .. first.MadeFrom],
            HasMarkOnTop = hasMarkOnTop,
        });
    }

    private void ReadKerning(string[] words)
    {
        if (words.Length != 3)
            throw new FormatException("expected: left letters, right letters, units");
        foreach (var letter in words[0] + words[1])
            Known(letter.ToString());
        _kerning.Add((words[0], words[1], Whole(words[2])));
    }

    private Letter Known(string name) => Letters.GetValueOrDefault(Code(name))
        ?? throw new FormatException($"there is no '{name}' above");

    private Mark Marked(string name) => _marks.GetValueOrDefault(name)
        ?? throw new FormatException($"there is no mark '{name}' above");

    // "o + horn + acute@24,-18"; the sign @ alone is a letter
    private static IEnumerable<(string Name, SKPoint? Place)> Parts(string[] words)
    {
        for (var i = 0; i < words.Length; i += 2)
        {
            if (i > 0 && words[i - 1] != "+")
                throw new FormatException("parts are joined by +");
            var cut = words[i].IndexOf('@', 1);
            yield return cut < 0 ? (words[i], null) : (words[i][..cut], Point(words[i][(cut + 1)..]));
        }
    }

    private static SKPath Lines(string strokes) => SKPath.ParseSvgPathData(strokes)
        ?? throw new FormatException("the strokes are no path");

    private static int Code(string word) => word.StartsWith("U+", StringComparison.Ordinal)
        ? int.Parse(word.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture)
        : word.Length == 1 ? word[0] : throw new FormatException($"'{word}' is no single character");

    private static SKPoint Point(string text) =>
        text.Split(',') is [var x, var y] ? new(Number(x), Number(y))
            : throw new FormatException($"'{text}' is no point");

    private static int Whole(string word) => int.Parse(word, CultureInfo.InvariantCulture);

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
}
