using System.Globalization;
using System.Text;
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

    public string[] Water => _settings.GetValueOrDefault("water", ["#7FD4F6", "#4AA4D8", "#FFFFFF"]);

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

    /// <summary>The side of a level's button on which the player's frame has room: -1 left, 1 right.</summary>
    public int FrameSide(int place)
    {
        var inwards = Places[place].X > Width / 2 ? -1 : 1;
        return Crowd(place, inwards) <= Crowd(place, -inwards) ? inwards : -inwards;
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
            "ground" or "water" => 3,
            "path" => 2,
            "jam" or "floor" or "plants" or "groves" or "way" or "levels" or "height" => 1,
            _ => 0,
        };
        if (needed == 0)
            return $"'{words[0]}' is no setting of a section";
        if (words.Length <= needed)
            return $"'{words[0]}' needs {needed} values";
        _settings[words[0]] = words[1..];
        if (words[0] is "plants" or "groves")
            return words[1..].Select(Unknown).FirstOrDefault(mistake => mistake != null);
        if (words[0] != "way")
            return null;

        foreach (var point in words[1..])
        {
            if (point.TrimEnd('*', '~').Split(',') is [var across, var up]
                && ToNumber(across) is { } x && ToNumber(up) is { } y)
                Way.Add(new(x, y, point[^1] is '*' or '~' ? point[^1] : '.'));
            else
                return $"'{point}' is no point of a way";
        }

        return Way[0] is { X: Width / 2, Y: 0 } ? null : WayEnds;

        string? Unknown(string plant) =>
            plant.Split('/') is [var prop, .. var hue] && StockHas(prop, hue.FirstOrDefault(""))
                ? null : $"there is no prop '{plant}'";
        bool StockHas(string prop, string hue) => _stock.HasProp(prop) && (hue == "" || _stock.HasHue(hue));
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

    private void Put(string prop, float x, float y, float scale, string hue, int line)
    {
        var size = Math.Abs(scale);
        var box = _stock.Box(prop);
        if (scale < 0)
            box = new(-box.Right, box.Top, -box.Left, box.Bottom);
        box = new(x + box.Left * size, -y + box.Top * size, x + box.Right * size, -y + box.Bottom * size);
        _things.Add(new(prop, x, y, scale, hue, box, line));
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
        var frames = Places.Select((place, i) => FrameRoom(place, FrameSide(i))).ToArray();
        Sow(_settings["groves"], 240, -400, -50, inGroves: true);
        Sow(_settings["groves"], 240, 690, 1040, inGroves: true);
        Sow(_settings["plants"], 480, -390, 1030, inGroves: false);

        void Sow(string[] plants, int tries, int left, int right, bool inGroves)
        {
            var (plant, x, y) = (Array.Empty<string>(), 0, 0);
            for (; tries > 0; tries--)
            {
                if (inGroves && plant.Length > 0 && chance.Next(3) > 0)
                {
                    (x, y) = (x + chance.Next(-120, 120), y + chance.Next(-60, 60));
                }
                else
                {
                    plant = plants[chance.Next(plants.Length)].Split('/');
                    (x, y) = (chance.Next(left, right), chance.Next(90, 3110));
                }

                var box = SKRect.Inflate(_stock.Box(plant[0]), 12, 8);
                box.Offset(x, -y);
                if (x >= left && x <= right && y >= 90 && box.Top > 20 - Painted && IsFree(box, x, y))
                    Put(plant[0], x, y, 1, plant.ElementAtOrDefault(1) ?? "", 0);
            }
        }

        bool IsFree(SKRect box, int x, int y) =>
            !_things.Any(thing => thing.Box.IntersectsWith(box))
            && !lane.Contains(x, -y) && !lane.Contains(box.Left, -y) && !lane.Contains(box.Right, -y)
            && !Places.Any(place => ButtonRoom(place).IntersectsWith(box))
            && !(box.Height > 56 && frames.Any(frame => frame.IntersectsWith(box)))
            && !Way.Any(bend => bend.IsCrossing && y > bend.Y - 76 && y < bend.Y + 64);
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
        for (var i = 0; i < Places.Length; i++)
        {
            foreach (var thing in _things.Where(thing => thing.Covers(ButtonRoom(Places[i]))))
                yield return (thing.Line, $"{thing.Prop} covers the button of level {i + 1}");
            if (Crowd(i, FrameSide(i)) >= 1)
                yield return (0, $"the player's frame has no room beside the button of level {i + 1}");
        }

        foreach (var thing in _things.Where(thing => thing.Box.Top < 4 - Height || thing.Box.Bottom > -4))
            yield return (thing.Line, $"{thing.Prop} crosses the section's edge");
    }

    // What would be in the way of the player's frame on one side of a button; 1 and more is too much.
    private float Crowd(int place, int side)
    {
        var at = Places[place];
        var room = FrameRoom(at, side);
        // the frame is round above and ends in a tip, which may come nearer
        var (middle, tip) = (new SKPoint(at.X + side * 90, at.Y - 20), new SKPoint(at.X + side * 90, at.Y - 82));
        var nextButton = Places.Where(other => other != at)
            .Min(other => Math.Min(SKPoint.Distance(other, middle), SKPoint.Distance(other, tip) + 35));
        return (_things.Any(thing => thing.Box.Height > 40 && thing.Covers(room)) ? 0.7f : 0)
            + (room.Left < -8 || room.Right > Width + 8 ? 3 : 0) + Math.Max(0, (84 - nextButton) / 17);
    }

    private static SKRect ButtonRoom(SKPoint place) => new(place.X - 50, -place.Y - 44, place.X + 50, -place.Y + 52);

    private static SKRect FrameRoom(SKPoint place, int side) =>
        new(place.X + (side > 0 ? 50 : -140), -place.Y - 20, place.X + (side > 0 ? 140 : -50), -place.Y + 90);

    private static float? ToNumber(string? word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var value) ? value : null;
}
