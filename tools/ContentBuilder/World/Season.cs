using System.Globalization;
using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// What a round up the map changes in the drawings, as a file in <c>seasons</c> tells it: colours of ground, sky and
/// leaves, what stands in the place of what, snow and the light. In spring all is as it was drawn.
/// </summary>
internal sealed class Season
{
    // too light, too quick or too small for snow to lie on
    private static readonly string[] Bare =
    [
        "sky-", "air-", "plants-tuft", "plants-sprinkle", "things-bee", "things-butterfly", "things-balloons",
        "things-ladder", "things-snowman",
        "houses-sails", "things-vanes",
    ];

    // what other paints are meant for, if no things are named
    private static readonly string[] Growing = ["trees-", "plants-", "crops-", "ground-"];

    private readonly Dictionary<string, string[]> _settings = [];
    private readonly List<(string From, string To, string[] Things)> _paints = [];
    private readonly List<(string Thing, string[] Others)> _exchanges = [];
    private readonly List<(string Thing, float Height, float Size)> _lamps = [];

    private Season(string name) => Name = name;

    /// <summary>As the game calls it.</summary>
    public string Name { get; }

    /// <summary>The lawn, and another for sections that would look as they did before.</summary>
    public uint[] Lawn => Colours("lawn");

    /// <summary>The icing above terraces, and its edge.</summary>
    public uint[] Icing => Colours("icing");

    public uint[] Path => Colours("path");

    public uint[] Water => Colours("water");

    /// <summary>What ponds are filled with.</summary>
    public string WaterPaint => Name + "Water";

    /// <summary>Behind a level, from the top down.</summary>
    public uint[] Sky => Colours("sky");

    /// <summary>Behind a level: the far ones and the near ones.</summary>
    public uint[] Hills => Colours("hills");

    /// <summary>The ground before a level's foot, from its edge down.</summary>
    public uint[] Front => Colours("front");

    /// <summary>How much of its own hue a section keeps.</summary>
    public float Keep => Number("keep", 0);

    /// <summary>How much of a floor's pattern is seen.</summary>
    public float Floor => Number("floor", 1);

    /// <summary>How thick snow lies; 0: none.</summary>
    public float Snow => Number("snow", 0);

    /// <summary>What it adds to the sky behind the hills of a level's garden, and to the air before them.</summary>
    public string Heaven { get; private set; } = "";

    public string Air { get; private set; } = "";

    private uint Light => _settings.ContainsKey("light") ? Colours("light")[0] : 0xFFFFFFFF;

    public bool IsLit => Light != 0xFFFFFFFF;

    /// <summary>Reads all seasons but spring. Mistakes are told to the report with their line.</summary>
    public static List<Season> ReadAll(string folder, Stock stock, ContentReport report)
    {
        var files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.txt") : [];
        return [.. files.Order(StringComparer.Ordinal).Select(file => Read(file, stock, report))];
    }

    /// <summary>A colour of the day in this season's light.</summary>
    public uint Lit(uint colour)
    {
        return Part(0) | Part(8) | Part(16) | 0xFF000000;

        uint Part(int shift) => ((colour >> shift & 255) * (Light >> shift & 255) + 127) / 255 << shift;
    }

    /// <summary>The paint that a thing wears in place of another one.</summary>
    public string PaintOf(string thing, string paint) =>
        _paints.Find(row => row.From == paint && row.Things.Any(start => Fits(thing, start))).To ?? paint;

    /// <summary>
    /// What stands in the place of a thing, in turn; null: nothing. A hue may follow: <c>things-lolly/gold</c>.
    /// </summary>
    public string? InsteadOf(string thing, int turn)
    {
        if (_exchanges.Find(row => Fits(thing, row.Thing)).Others is not { } others)
            return thing;
        var other = others[turn % others.Length];
        return other == "-" ? null : other;
    }

    /// <summary>The light in a thing: how high above its foot and how large; null: none.</summary>
    public (float Height, float Size)? LampOf(string thing) =>
        _lamps.Find(lamp => Fits(thing, lamp.Thing)) is { Thing: not null } lamp
            ? (lamp.Height, lamp.Size) : null;

    public static bool IsBare(string thing) => Bare.Any(start => Fits(thing, start));

    private static Season Read(string file, Stock stock, ContentReport report)
    {
        var season = new Season(System.IO.Path.GetFileNameWithoutExtension(file).Split('-')[^1]);
        var lines = File.ReadAllLines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is [] or ["//", ..])
                continue;
            if (season.Set(words, stock) is { } mistake)
                report.Error(file, i + 1, mistake);
        }

        foreach (var setting in (string[])["lawn", "icing", "path", "water", "sky", "hills", "front"])
        {
            if (!season._settings.ContainsKey(setting))
                report.Error(file, 0, $"the line '{setting}' is missing");
        }

        if (report.ErrorCount > 0)
            return season;

        stock.AddPaint(season.WaterPaint, season.Water[0], season.Water[1]);
        season._paints.Add(("water", season.WaterPaint, ["ground-"]));
        season.ReadDrawing(System.IO.Path.ChangeExtension(file, "svg"), stock, report);
        return season;
    }

    private void ReadDrawing(string file, Stock stock, ContentReport report)
    {
        if (!File.Exists(file) || Drawing.Read(file, report, stock.Ids) is not { Svg: var svg })
            return;
        var (heaven, air) = (Start("heaven"), Start("air"));
        if (heaven < 0 || air < heaven)
            report.Error(file, 0, $"a season's drawing has the groups '{Name}-heaven' and '{Name}-air', in this order");
        else
            (Heaven, Air) = (svg[heaven..air], svg[air..svg.LastIndexOf("</svg", StringComparison.Ordinal)]);

        int Start(string layer) => svg.IndexOf($"<g id=\"{Name}-{layer}\"", StringComparison.Ordinal);
    }

    private string? Set(string[] words, Stock stock)
    {
        var needed = words[0] switch
        {
            "water" or "sky" or "lamp" => 3,
            "icing" or "path" or "hills" or "front" or "paint" or "instead" => 2,
            "lawn" or "keep" or "light" or "floor" or "snow" => 1,
            _ => 0,
        };
        if (needed == 0)
            return $"'{words[0]}' is no setting of a season";
        if (words.Length <= needed)
            return $"'{words[0]}' needs {needed} values";
        if (words[0] == "paint")
        {
            _paints.Add((words[1], words[2], words.Length > 3 ? words[3..] : Growing));
            return words[1..3].Where(hue => !stock.HasHue(hue)).Select(hue => $"there is no hue '{hue}'")
                .FirstOrDefault();
        }

        if (words[0] == "instead")
        {
            _exchanges.Add((words[1], words[2..]));
            return words[1..].Where(thing => thing != "-" && !stock.Has(thing))
                .Select(thing => $"there is no prop '{thing}'").FirstOrDefault();
        }

        if (words[0] == "lamp")
        {
            var (height, size) = (ToNumber(words[2]), ToNumber(words[3]));
            _lamps.Add((words[1], height, size));
            return float.IsNaN(height + size) ? "expected: lamp thing height size" : null;
        }

        _settings[words[0]] = words[1..];
        return words[1..].Where(word => word[0] == '#' ? !Colour.TryHex(word, out _)
            : !float.TryParse(word, CultureInfo.InvariantCulture, out _))
            .Select(word => $"'{word}' is neither a colour nor a number").FirstOrDefault();
    }

    // "trees-" stands for all trees, "trees-round" for that tree in any hue
    private static bool Fits(string thing, string start) => thing.StartsWith(start, StringComparison.Ordinal)
        && (start[^1] == '-' || thing.Length == start.Length || thing[start.Length] is '-' or '/');

    private static float ToNumber(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var value) ? value : float.NaN;

    private uint[] Colours(string setting) => Array.ConvertAll(_settings[setting], Stock.Read);

    private float Number(string setting, float otherwise) => _settings.TryGetValue(setting, out var words)
        ? float.Parse(words[0], CultureInfo.InvariantCulture) : otherwise;
}
