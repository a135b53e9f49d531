using System.Globalization;
using System.Numerics;
using System.Text;
using Marrowbloom.Engine.Drawing;
using SkiaSharp;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// One section of the map as its file tells it, 640 wide and 3200 high; x counts from the left, y from its foot. Finds
/// the places of its levels and sows small plants wherever nothing else is, the same on every build. The map of an
/// event says how many <c>levels</c> it has; its way ends anywhere, at one more place for the chest.
/// </summary>
internal sealed class Section
{
    public const float Width = 640;
    public const float Height = 3200;

    /// <summary>How far the ground goes on beyond both sides, for wide screens.</summary>
    public const float Margin = 390;

    private const int Levels = 30;

    // how far along the way an event's first level stands
    private const float FirstOfEvent = 130;

    private readonly Stock _stock;
    private readonly Dictionary<string, string[]> _settings = [];
    private readonly List<Thing> _things = [];

    /// <summary>A point of the path; '*' is a flight of steps, '~' a bridge, '.' neither.</summary>
    internal readonly record struct Bend(float X, float Y, char Kind)
    {
        public bool IsCrossing => Kind != '.';
    }

    /// <summary>
    /// A prop at its place; its box is what it covers, with y downwards. Line is 0 for what was sown.
    /// </summary>
    internal readonly record struct Thing(string Prop, float X, float Y, float Scale, string Hue, SKRect Box, int Line)
    {
        public bool LiesFlat => Prop.StartsWith("ground-", StringComparison.Ordinal);

        // A round thing leaves the corners of its box free.
        public bool Covers(SKRect room) =>
            !LiesFlat && SKRect.Inflate(Box, -Box.Width * .08f, -Box.Height * .05f).IntersectsWith(room);
    }

    private Section(Stock stock, int number) => (_stock, Number) = (stock, number);

    public int Number { get; }

    public List<Bend> Way { get; } = [];

    public SKPoint[] Places { get; private set; } = [];

    public bool IsEvent => _settings.ContainsKey("levels");

    /// <summary>The first section of the map comes once, all others again in every season.</summary>
    public bool IsRepeated => !IsEvent && Number > 1;

    public bool IsNight => _settings.ContainsKey("night");

    /// <summary>How much of it the player scrolls through.</summary>
    public float Seen => Whole("height", (int)Height);

    /// <summary>How high its ground is painted: a short map's fills the tallest screen.</summary>
    public float Painted => Seen > Height / 2 ? Height : Height / 2;

    public IReadOnlyList<Thing> Things => _things;

    /// <summary>The path as SVG path data, with y downwards.</summary>
    public string Path { get; private set; } = "";

    public string[] Ground => _settings["ground"];

    public string[] PathColours => _settings["path"];

    public string Jam => _settings["jam"][0];

    public bool HasOwnWater => _settings.ContainsKey("water");

    public string[] Water => _settings.GetValueOrDefault("water", ["#7FD4F6", "#4AA4D8", "#FFFFFF"]);

    /// <summary>What tells it in the list of sections: a large thing and two beside it.</summary>
    public string[] Card => _settings.GetValueOrDefault("card", []);

    public string? Floor => _settings.GetValueOrDefault("floor")?[0];

    /// <summary>Reads a section. Mistakes are told to the report with their line; then there is no section.</summary>
    public static Section? Read(string file, Stock stock, ContentReport report)
    {
        var name = System.IO.Path.GetFileNameWithoutExtension(file);
        if (!int.TryParse(name.Split('-')[0], CultureInfo.InvariantCulture, out var number))
        {
            report.Error(file, 0, "a section's name begins with its number");
            return null;
        }

        var section = new Section(stock, number);
        var lines = File.ReadAllLines(file);
        var sound = true;
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "//")
                continue;
            var mistake = words[0].Contains('-') ? section.Put(words, i + 1) : section.Set(words);
            if (mistake != null)
                Fail(i + 1, mistake);
        }

        foreach (var setting in new[] { "ground", "path", "jam", "plants", "groves", "way" })
        {
            if (!section._settings.ContainsKey(setting))
                Fail(0, $"the line '{setting}' is missing");
        }

        if (sound && !section.IsEvent && section.Way[^1] is not { X: Width / 2, Y: Height })
            Fail(Array.FindLastIndex(lines, line => line.StartsWith("way", StringComparison.Ordinal)) + 1, WayEnds);
        if (!sound)
            return null;

        section.Lay();
        foreach (var (line, trouble) in section.Troubles())
            Fail(line, trouble);
        return sound ? section : null;

        void Fail(int line, string what)
        {
            sound = false;
            report.Error(file, line, what);
        }
    }

    /// <summary>
    /// The shoulder of a level's button on which the player's pin stands, away from the next button: -1 left, 1 right.
    /// </summary>
    public int FrameSide(int place)
    {
        var next = place + 1 < Places.Length ? Places[place + 1].X : Width / 2;
        return next > Places[place].X ? -1 : 1;
    }

    private static string WayEnds => Invariant($"a way begins at {Width / 2},0 and ends at {Width / 2},{Height}");

    private int Whole(string setting, int otherwise) =>
        (int?)ToNumber(_settings.GetValueOrDefault(setting)?[0]) ?? otherwise;

    private string? Set(string[] words)
    {
        if (words is ["night"])
            return _settings.TryAdd("night", []) ? null : "it is night already";
        var needed = words[0] switch
        {
            "ground" or "water" or "card" => 3,
            "path" => 2,
            "jam" or "floor" or "plants" or "groves" or "way" or "levels" or "height" => 1,
            _ => 0,
        };
        if (needed == 0)
            return $"'{words[0]}' is no setting of a section";
        if (words.Length <= needed)
            return $"'{words[0]}' needs {needed} values";
        _settings[words[0]] = words[1..];
        if (words[0] != "way")
            return words[1..].Select(value => Mistake(words[0], value)).FirstOrDefault(mistake => mistake != null);

        foreach (var point in words[1..])
        {
            if (point.TrimEnd('*', '~').Split(',') is [var across, var up]
                && ToNumber(across) is { } x && ToNumber(up) is { } y)
                Way.Add(new(x, y, point[^1] is '*' or '~' ? point[^1] : '.'));
            else
                return $"'{point}' is no point of a way";
        }

        return Way[0] is { X: Width / 2, Y: 0 } ? null : WayEnds;

        string? Mistake(string setting, string value) => setting switch
        {
            "plants" or "groves" or "card" when !_stock.Has(value) => $"there is no prop '{value}'",
            "floor" when !_stock.Ids.Contains(value) => $"there is no pattern '{value}'",
            "levels" or "height" when ToNumber(value) is null => $"'{value}' is no number",
            "ground" or "path" or "jam" or "water" when value[0] != '#' || !Colour.TryHex(value, out _) =>
                $"'{value}' is no colour",
            _ => null,
        };
    }

    // prop x y [scale, below zero for mirrored] [hue]
    private string? Put(string[] words, int line)
    {
        if (!_stock.HasProp(words[0]))
            return $"there is no prop '{words[0]}'";
        var (x, y) = (ToNumber(words.ElementAtOrDefault(1)), ToNumber(words.ElementAtOrDefault(2)));
        var scale = words.Length > 3 ? ToNumber(words[3]) : 1;
        if (x == null || y == null || scale is null or 0)
            return "expected: prop x y scale hue";
        if (words.Length > 4 && !_stock.HasHue(words[4]))
            return $"there is no hue '{words[4]}'";
        Put(words[0], x.Value, y.Value, scale.Value, words.ElementAtOrDefault(4) ?? "", line);
        return null;
    }

    private void Put(string prop, float x, float y, float scale, string hue, int line) =>
        _things.Add(new(prop, x, y, scale, hue, BoxOf(prop, x, y, scale), line));

    private SKRect BoxOf(string prop, float x, float y, float scale)
    {
        var size = Math.Abs(scale);
        var box = _stock.Box(prop);
        if (scale < 0)
            box = new(-box.Right, box.Top, -box.Left, box.Bottom);
        return new(x + box.Left * size, -y + box.Top * size, x + box.Right * size, -y + box.Bottom * size);
    }

    /// <summary>
    /// A thing as a season has it: dressed, or another in its place where that leaves all buttons free; null: nothing.
    /// </summary>
    public string? InSeason(Thing thing, Season? season, int turn)
    {
        var other = season is null ? thing.Prop : season.InsteadOf(thing.Prop, turn);
        if (other is null)
            return null;
        if (other == thing.Prop)
            return _stock.Dyed(other, thing.Hue);
        var (prop, hue) = other.Split('/') is [var name, var dye] ? (name, dye) : (other, "");
        var exchanged = thing with { Prop = prop, Hue = hue, Box = BoxOf(prop, thing.X, thing.Y, thing.Scale) };
        if (Places.Any(place => exchanged.Covers(ButtonRoom(place))))
            exchanged = thing;
        return _stock.Dyed(exchanged.Prop, exchanged.Hue);
    }

    // Draws the path, spreads the levels evenly along it and fills the empty ground.
    private void Lay()
    {
        Path = Way.Zip(Way.Skip(1)).All(step => step.Second.Y > step.First.Y) ? PathData() : RoundPathData();
        Places = new SKPoint[IsEvent ? Whole("levels", 1) + 1 : Levels];
        using var path = SKPath.ParseSvgPathData(Path);
        using var measure = new SKPathMeasure(path);
        for (var i = 0; i < Places.Length; i++)
        {
            var place = measure.GetPosition(IsEvent
                ? float.Lerp(FirstOfEvent, measure.Length, i / (Places.Length - 1f))
                : (i + .5f) * measure.Length / Levels);
            Places[i] = new(place.X, -place.Y);
        }

        using var brush = new SKPaint { Style = SKPaintStyle.Stroke, StrokeWidth = 90 };
        using var lane = brush.GetFillPath(path);
        var chance = new Random(Number);
        Plant(-380, -20);
        Plant((int)Width + 20, 1020);
        Sow(_settings["plants"], 420, -390, 1030);

        // Beyond the edges trees stand together, with something small before them, and there is calm in between.
        void Plant(int left, int right)
        {
            const int Glade = 130;
            var groves = _settings["groves"];
            var trees = groves.Where(plant => _stock.Box(plant.Split('/')[0]).Height > 100)
                .DefaultIfEmpty(groves[0]).ToArray();
            var finds = _things.Where(thing => thing is { Line: > 0, Box: { Width: < 120, Height: < 110 } }
                && thing.Prop.StartsWith("things-", StringComparison.Ordinal)).ToArray();
            for (var y = 150 + chance.Next(Glade); y < 2980; y += 300 + chance.Next(Glade))
            {
                var x = chance.Next(left + 90, right - 90);
                string[] kinds = [trees[chance.Next(trees.Length)], groves[chance.Next(groves.Length)]];
                var feet = new List<SKPoint>();
                for (var tries = 0; tries < 24 && feet.Count < 6; tries++)
                {
                    var foot = new SKPoint(x + chance.Next(-130, 131), y + chance.Next(-52, 53));
                    if (feet.Any(other => Math.Abs(other.X - foot.X) < 46 && Math.Abs(other.Y - foot.Y) < 24))
                        continue;
                    if (TryPut(kinds[feet.Count % 3 / 2], foot, within: feet.Count))
                        feet.Add(foot);
                }

                if (feet.Count > 1 && finds.Length > 0)
                {
                    var find = finds[chance.Next(finds.Length)];
                    _ = TryPut($"{find.Prop}/{find.Hue}", new(x + chance.Next(-40, 41), y - 96), within: 0);
                }
            }
        }

        void Sow(string[] plants, int tries, int left, int right)
        {
            for (; tries > 0; tries--)
                _ = TryPut(plants[chance.Next(plants.Length)], new(chance.Next(left, right), chance.Next(90, 3110)), 0);
        }

        // the last things, as many as are within the same grove, may stand close
        bool TryPut(string plant, SKPoint foot, int within)
        {
            var (prop, hue) = plant.Split('/') is [var name, var dye] ? (name, dye) : (plant, "");
            var box = SKRect.Inflate(_stock.Box(prop), 12, 8);
            box.Offset(foot.X, -foot.Y);
            if (foot.Y < 90 || foot.Y > 3110 || box.Top <= 20 - Painted || !IsFree(box, foot, within))
                return false;
            Put(prop, foot.X, foot.Y, 1, hue, 0);
            return true;
        }

        bool IsFree(SKRect box, SKPoint foot, int within) =>
            !_things.SkipLast(within).Any(thing => thing.Box.IntersectsWith(box))
            && !new[] { foot.X, box.Left, box.Right }.Any(x => lane.Contains(x, -foot.Y))
            && !Places.Any(place => ButtonRoom(place).IntersectsWith(box))
            && !Way.Any(bend => bend.IsCrossing && foot.Y > bend.Y - 76 && foot.Y < bend.Y + 64);
    }

    // The path runs straight up where it turns, over steps and over bridges, and swings through its other points.
    private string PathData()
    {
        var path = new StringBuilder(Invariant($"M{Way[0].X} 0v-30"));
        for (var i = 1; i < Way.Count; i++)
        {
            var (from, to) = (Way[i - 1], Way[i]);
            float start = from.Y + Straight(from), end = to.Y - Straight(to), pull = (end - start) * .43f;
            path.Append(Invariant($"C{from.X + Lean(i - 1) * pull:0.#} {-start - pull:0.#} "))
                .Append(Invariant($"{to.X - Lean(i) * pull:0.#} {-end + pull:0.#} "))
                .Append(Invariant($"{to.X} {-end}V{Math.Max(-Height, -to.Y - Straight(to))}"));
        }

        return path.ToString();

        static float Straight(Bend bend) => bend.IsCrossing ? 46 : bend.Y is 0 or Height ? 30 : 0;

        float Lean(int i)
        {
            if (i == 0 || i == Way.Count - 1 || Way[i].IsCrossing)
                return 0;
            var (before, at, after) = (Way[i - 1], Way[i], Way[i + 1]);
            return (at.X - before.X) * (after.X - at.X) <= 0 ? 0 : (after.X - before.X) / (after.Y - before.Y);
        }
    }

    // A way that comes down again swings through all its points.
    private string RoundPathData()
    {
        var path = new StringBuilder(Invariant($"M{Way[0].X} 0"));
        for (var i = 1; i < Way.Count; i++)
        {
            var (before, from) = (Way[Math.Max(0, i - 2)], Way[i - 1]);
            var (to, after) = (Way[i], Way[Math.Min(Way.Count - 1, i + 1)]);
            path.Append(Invariant($"C{from.X + (to.X - before.X) / 6:0.#} {-from.Y - (to.Y - before.Y) / 6:0.#} "))
                .Append(Invariant($"{to.X - (after.X - from.X) / 6:0.#} {-to.Y + (after.Y - from.Y) / 6:0.#} "))
                .Append(Invariant($"{to.X} {-to.Y}"));
        }

        return path.ToString();
    }

    private IEnumerable<(int Line, string What)> Troubles()
    {
        // a season exchanges each of them for another, and knows them by nothing but their colours
        const float Alike = .03f;
        var (lawn, icing, path) = (Shade(Ground[0]), Shade(Ground[1]), Shade(PathColours[0]));
        if (IsRepeated && new[] { (lawn, icing), (lawn, path), (icing, path) }.Any(pair =>
            Vector3.Distance(pair.Item1, pair.Item2) < Alike))
            yield return (0, "lawn, icing and path must not look alike");

        for (var i = 0; i < Places.Length; i++)
        {
            foreach (var thing in _things.Where(thing => thing.Covers(ButtonRoom(Places[i]))))
                yield return (thing.Line, $"{thing.Prop} covers the button of level {i + 1}");
        }

        foreach (var thing in _things.Where(thing => thing.Box.Top < 4 - Height || thing.Box.Bottom > -4))
            yield return (thing.Line, $"{thing.Prop} crosses the section's edge");
    }

    private static Vector3 Shade(string colour) => Lab.Of(Colour.Hex(colour).Premultiply());

    private static SKRect ButtonRoom(SKPoint place) => new(place.X - 50, -place.Y - 44, place.X + 50, -place.Y + 52);

    private static float? ToNumber(string? word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var value) ? value : null;
}
