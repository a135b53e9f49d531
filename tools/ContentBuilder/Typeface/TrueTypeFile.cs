using System.Buffers.Binary;
using System.Text;

namespace Marrowbloom.ContentBuilder.Typeface;

/// <summary>Writes a TrueType font: outlines, widths, kerning and the measures of a line. No hints.</summary>
internal sealed class TrueTypeFile(StrokesFile typeface, string cut)
{
    // Ten font units for each unit of the strokes keep advances and kerning whole.
    private const int Fine = 10;

    private readonly List<(byte[] Data, int Advance, int Left, int Points, int Contours)> _glyphs = [];
    private readonly List<int> _codes = [];
    private (int Left, int Bottom, int Right, int Top) _box;

    /// <summary>Adds a character; they must come in the order of their codes.</summary>
    public void Add(Letter letter, List<List<Outline.Point>> contours)
    {
        if (_glyphs.Count == 0)
            AddGlyph(60, 0, [[new(6, 9, true), new(54, 9, true), new(54, 109, true), new(6, 109, true)]]);
        _codes.Add(letter.Code);
        AddGlyph(letter.Advance, letter.Room, contours);
    }

    private static int Round(float units) => (int)MathF.Round(units * Fine);

    private void AddGlyph(int advance, int room, List<List<Outline.Point>> contours)
    {
        var baseline = typeface.Measures["baseline"];
        var points = contours.SelectMany(contour => contour)
            .Select(point => (X: Round(room + point.X), Y: Round(baseline - point.Y), point.OnCurve)).ToList();
        if (points.Count == 0)
        {
            _glyphs.Add(([], advance * Fine, 0, 0, 0));
            return;
        }

        var (left, bottom) = (points.Min(p => p.X), points.Min(p => p.Y));
        var (right, top) = (points.Max(p => p.X), points.Max(p => p.Y));
        _box = (
            Math.Min(_box.Left, left), Math.Min(_box.Bottom, bottom),
            Math.Max(_box.Right, right), Math.Max(_box.Top, top));
        var data = new Table().Add(contours.Count, left, bottom, right, top);
        var end = -1;
        foreach (var contour in contours)
            data.Add(end += contour.Count);
        data.Add(0);

        // A flag a point, then all steps across, then all steps up; a step below 256 takes one byte, none takes no
        // room.
        var (flags, across, up) = (new Table(), new Table(), new Table());
        var (x, y) = (0, 0);
        foreach (var point in points)
        {
            flags.Byte((point.OnCurve ? 1 : 0) | Step(across, point.X - x, 2, 16) | Step(up, point.Y - y, 4, 32));
            (x, y) = (point.X, point.Y);
        }

        data.Append(flags).Append(across).Append(up).Pad(4);
        _glyphs.Add((data.ToArray(), advance * Fine, left, points.Count, contours.Count));

        static int Step(Table steps, int by, int isShort, int isSameOrPositive)
        {
            if (by == 0)
                return isSameOrPositive;
            if (Math.Abs(by) < 256)
                steps.Byte(Math.Abs(by));
            else
                steps.Add(by);
            return Math.Abs(by) >= 256 ? 0 : by > 0 ? isShort | isSameOrPositive : isShort;
        }
    }

    public byte[] ToArray()
    {
        var (glyf, loca) = (new Table(), new Table().Long(0));
        foreach (var glyph in _glyphs)
            loca.Long(glyf.Append(glyph.Data).Length);
        var tables = new SortedDictionary<string, Table>(StringComparer.Ordinal)
        {
            ["OS/2"] = Os2(),
            ["cmap"] = CharacterMap(),
            ["glyf"] = glyf,
            ["head"] = Head(),
            ["hhea"] = Line(),
            ["hmtx"] = Widths(),
            ["kern"] = Kerning(),
            ["loca"] = loca,
            ["maxp"] = Limits(),
            ["name"] = Names(),
            ["post"] = new Table().Long(0x00030000).Long(0).Add(-100, 50).Long(0, 0, 0, 0, 0),
        };

        var power = (int)Math.Log2(tables.Count);
        var file = new Table().Long(0x00010000)
            .Add(tables.Count, 16 << power, power, tables.Count * 16 - (16 << power));
        var place = 12 + tables.Count * 16;
        foreach (var (tag, table) in tables)
        {
            file.Append(Encoding.ASCII.GetBytes(tag)).Long((int)table.Checksum(), place, table.Length);
            place += (table.Length + 3) / 4 * 4;
        }

        foreach (var table in tables.Values)
            file.Append(table).Pad(4);

        var bytes = file.ToArray();
        var head = BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(12 + 16 * 3 + 8)); // the fourth table in order
        BinaryPrimitives.WriteUInt32BigEndian(bytes.AsSpan(head + 8), 0xB1B0AFBA - file.Checksum());
        return bytes;
    }

    private int Measure(string name) => (int)MathF.Round(typeface.Measures[name] * Fine);

    // The dates stay zero: equal sources make equal files.
    private Table Head() => new Table().Long(0x00010000, 0x00010000, 0, 0x5F0F3CF5).Add(0b1011, Measure("em"))
        .Long(0, 0, 0, 0).Add(_box.Left, _box.Bottom, _box.Right, _box.Top).Add(0, 8, 2, 1, 0);

    private Table Line() => new Table().Long(0x00010000)
        .Add(Measure("ascent"), -Measure("descent"), Measure("line") - Measure("ascent") - Measure("descent"))
        .Add(_glyphs.Max(glyph => glyph.Advance), _box.Left, 0, _box.Right, 1, 0, 0, 0, 0, 0, 0, 0, _glyphs.Count);

    private Table Limits() => new Table().Long(0x00010000)
        .Add(_glyphs.Count, _glyphs.Max(glyph => glyph.Points), _glyphs.Max(glyph => glyph.Contours), 0, 0, 2)
        .Add(0, 0, 0, 0, 0, 0, 0, 0);

    private Table Widths()
    {
        var table = new Table();
        foreach (var glyph in _glyphs)
            table.Add(glyph.Advance, glyph.Left);
        return table;
    }

    private Table Os2()
    {
        var (ascent, descent) = (Measure("ascent"), Measure("descent"));
        return new Table().Add(4, (int)_glyphs.Average(glyph => glyph.Advance), 500, 5, 0)
            .Add(1000, 1000, 0, 200, 1000, 1000, 0, 700, 80, 500, 0) // small and raised letters, strike-through
            .Append(new byte[10]).Long(0b111, 0, 0, 0).Append("MRWB"u8.ToArray())
            .Add(0x40, _codes[0], _codes[^1], ascent, -descent, Measure("line") - ascent - descent, ascent, descent)
            .Long(0b10111, 0).Add(680, 1000, 0, 32, 2);
    }

    private Table Names()
    {
        var name = "Marrowbloom " + cut;
        string[] names = ["", name, "Regular", name, name, "1.0", "Marrowbloom-" + cut];
        var (entries, texts) = (new Table(), new Table());
        for (var id = 1; id < names.Length; id++)
        {
            var text = Encoding.BigEndianUnicode.GetBytes(names[id]);
            entries.Add(3, 1, 0x409, id, text.Length, texts.Length);
            texts.Append(text);
        }

        return new Table().Add(0, names.Length - 1, 6 + entries.Length).Append(entries).Append(texts);
    }

    // Runs of neighbouring codes; glyphs stand in the same order, so each run needs only one difference.
    private Table CharacterMap()
    {
        var runs = new List<(int First, int Last, int Glyph)>();
        for (var i = 0; i < _codes.Count; i++)
        {
            if (runs.Count > 0 && runs[^1].Last == _codes[i] - 1)
                runs[^1] = runs[^1] with { Last = _codes[i] };
            else
                runs.Add((_codes[i], _codes[i], i + 1));
        }

        runs.Add((0xFFFF, 0xFFFF, 0));

        var power = (int)Math.Log2(runs.Count);
        var map = new Table()
            .Add(4, 16 + runs.Count * 8, 0, runs.Count * 2, 2 << power, power, runs.Count * 2 - (2 << power));
        foreach (var run in runs)
            map.Add(run.Last);
        map.Add(0);
        foreach (var run in runs)
            map.Add(run.First);
        foreach (var run in runs)
            map.Add(run.Glyph == 0 ? 1 : run.Glyph - run.First);
        foreach (var _ in runs)
            map.Add(0);
        return new Table().Add(0, 2).Add(0, 3).Long(20).Add(3, 1).Long(20).Append(map);
    }

    private Table Kerning()
    {
        var pairs = typeface.KerningPairs();
        var power = pairs.Count == 0 ? 0 : (int)Math.Log2(pairs.Count);
        var table = new Table().Add(0, 1, 0, 14 + pairs.Count * 6, 1)
            .Add(pairs.Count, 6 << power, power, pairs.Count * 6 - (6 << power));
        foreach (var ((left, right), units) in pairs)
            table.Add(Glyph(left), Glyph(right), units * Fine);
        return table;

        int Glyph(int code) => _codes.BinarySearch(code) + 1;
    }
}
