using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.Engine.Drawing;
using SkiaSharp;
using Svg.Skia;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// The props from which map and backgrounds are put together, and the paints they are filled with, by their ids.
/// </summary>
internal sealed partial class Stock
{
    private const string Paint = "paints-";
    private const uint White = 0xFFFFFFFF;

    private readonly Dictionary<string, XElement> _parts = [];
    private readonly Dictionary<string, SKRect> _boxes = [];
    private readonly List<string[]> _paints;

    /// <summary>Reads all drawings of a folder. Broken ones are told to the report.</summary>
    public Stock(string folder, ContentReport report)
    {
        foreach (var file in Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal))
        {
            if (Drawing.Parse(file, report) is not { } drawing)
                continue;
            foreach (var part in drawing.Descendants().Where(part => part.Parent?.Name.LocalName == "defs"))
            {
                foreach (var element in part.DescendantsAndSelf())
                    element.Name = element.Name.LocalName;
                if ((string?)part.Attribute("id") is not { } id)
                    report.Error(file, Drawing.Line(part), "a prop needs an id");
                else if (!_parts.TryAdd(id, part))
                    report.Error(file, Drawing.Line(part), $"there are two props '{id}'");
            }
        }

        _paints = [.. _parts.Keys.Where(id => id.StartsWith("paints-", StringComparison.Ordinal)).Select(Tones)];
    }

    public IReadOnlyCollection<string> Ids => _parts.Keys;

    public bool HasProp(string id) => _parts.TryGetValue(id, out var part) && part.Name == "g";

    public bool HasHue(string hue) => _parts.ContainsKey("paints-" + hue);

    /// <summary>Whether there is a prop as a list names it, in a hue if it wants one: <c>trees-round/mint</c>.</summary>
    public bool Has(string thing) =>
        thing.Split('/') is [var prop, .. var hue] && HasProp(prop) && hue.All(HasHue);

    /// <summary>A prop as part of a drawing; a scale below zero mirrors it.</summary>
    public string Use(string prop, float x, float y, float scale = 1, string hue = "") =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"<use href='#{Dyed(prop, hue)}' transform='translate({x:0.#} {y:0.#}) "
            + $"scale({scale:0.##} {Math.Abs(scale):0.##})'/>");

    /// <summary>The shadow where a prop stands on the ground; data-foot is half the foot's width.</summary>
    public string Shadow(string prop, float x, float y, float scale)
    {
        if (_parts[prop].Attribute("data-foot") is not { } foot)
            return "";
        var half = float.Parse(foot.Value, CultureInfo.InvariantCulture) * scale;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"<ellipse cx='{x + 4 * scale:0.#}' cy='{y - 1:0.#}' rx='{half * 1.1f + 4:0.#}' "
            + $"ry='{half * .1f + 4:0.#}' fill='#3A1F5C' opacity='.18'/>");
    }

    /// <summary>The same prop in another hue: the colours of its own hue (data-hue) change, all others stay.</summary>
    public string Dyed(string prop, string hue)
    {
        if (hue == "" || (string?)_parts[prop].Attribute("data-hue") is not { } own || own == hue)
            return prop;
        var dyed = $"{prop}-{hue}";
        if (_parts.ContainsKey(dyed))
            return dyed;
        var markup = _parts[prop].ToString().Replace($"id=\"{prop}\"", $"id=\"{dyed}\"");
        markup = markup.Replace($"paints-{own})", $"paints-{hue})");
        foreach (var (from, to) in Tones("paints-" + own).Zip(Tones("paints-" + hue)))
            markup = markup.Replace(from, to);
        _parts[dyed] = XElement.Parse(markup);
        return dyed;
    }

    /// <summary>The same prop as a season shows it: in other paints and in another light.</summary>
    public string Dressed(string prop, Season? season)
    {
        if (season is null || _parts[prop].Attribute("data-shines") is not null)
            return prop;
        var dressed = $"{season.Name}_{prop}";
        if (!_parts.TryAdd(dressed, _parts[prop]))
            return dressed;
        var changes = Changes(prop, season).ToDictionary(pair => pair.From, pair => pair.To);
        var markup = _parts[prop].ToString().Replace($"id=\"{prop}\"", $"id=\"{dressed}\"");
        markup = Reference().Replace(markup, link =>
        {
            var id = link.Groups[1].Value;
            if (id.StartsWith(Paint, StringComparison.Ordinal))
                id = Paint + season.PaintOf(prop, id[Paint.Length..]);
            var isWorn = _parts.ContainsKey(id) && (season.IsLit || _parts[id].Name == "g");
            return link.Value.Replace(link.Groups[1].Value, isWorn ? Dressed(id, season) : id);
        });
        _parts[dressed] = XElement.Parse(ColourValue().Replace(markup, value =>
            changes.TryGetValue(Read(value.Value), out var other) ? Write(other) : value.Value));
        if (prop.StartsWith(Paint, StringComparison.Ordinal))
            _paints.Add(Tones(dressed));
        return dressed;
    }

    /// <summary>The same with snow on it, as a picture: for what is then drawn too softly to be snowed on.</summary>
    public string Snowed(string prop, float thick)
    {
        const float Scale = 1.5f;
        var id = "snow_" + prop;
        if (_parts.ContainsKey(id))
            return id;
        var box = SKRect.Inflate(Box(prop), 8, 8);
        var picture = new Picture(id, Compose(Use(prop, 0, 0), box, soft: true), new(box.Width, box.Height), Scale)
        {
            Snow = thick,
        };
        var raster = Raster.Draw(picture)!;
        var kept = raster.Kept;
        using var image = SKImage.FromPixelCopy(
            new(kept.Width, kept.Height, SKColorType.Rgba8888), MemoryMarshal.AsBytes(raster.Pixels.AsSpan()));
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        _parts[id] = new("g", new XAttribute("id", id), new XElement(
            "image",
            new XAttribute("href", "data:image/png;base64," + Convert.ToBase64String(file.Span)),
            new XAttribute("x", box.Left + kept.X / raster.Scale.X),
            new XAttribute("y", box.Top + kept.Y / raster.Scale.Y),
            new XAttribute("width", kept.Width / raster.Scale.X),
            new XAttribute("height", kept.Height / raster.Scale.Y)));
        return id;
    }

    /// <summary>The colours of a prop and what a season makes of them.</summary>
    public IEnumerable<(uint From, uint To)> Changes(string prop, Season season)
    {
        const float Kin = .08f;
        var exchanged = _parts.Keys.Where(id => id.StartsWith(Paint, StringComparison.Ordinal))
            .Select(id => (From: id, To: Paint + season.PaintOf(prop, id[Paint.Length..])))
            .Where(pair => pair.From != pair.To);
        var tones = exchanged.SelectMany(pair => Tones(pair.From).Select(Read).Zip(Tones(pair.To).Select(Read)))
            .Where(pair => pair.First != White).ToArray();
        var water = Array.ConvertAll(Tones(Paint + season.WaterPaint), Read); // is in the season's light already
        foreach (var colour in ColoursOf(prop))
        {
            // a few drawings mix shades of their own from a paint
            var lab = Lab.Of(colour);
            var (from, to) = tones.DefaultIfEmpty().MinBy(pair => Vector3.Distance(Lab.Of(pair.First), lab));
            var worn = from == colour ? to
                : from == 0 || Vector3.Distance(Lab.Of(from), lab) > Kin ? colour
                : Lab.ToColour(lab + Lab.Of(to) - Lab.Of(from));
            yield return (colour, water.Contains(worn) ? worn : season.Lit(worn));
        }
    }

    /// <summary>The colours of a prop, those of its paints included.</summary>
    public IEnumerable<uint> ColoursOf(string prop)
    {
        var values = ColourValue().Matches(_parts[prop].ToString()).Select(value => Read(value.Value));
        return values.Concat(PaintsOf(prop).SelectMany(tones => tones)).Distinct();
    }

    /// <summary>For each paint of a prop its outline, light, base and deep colour.</summary>
    public IEnumerable<uint[]> PaintsOf(string prop) => Reference().Matches(_parts[prop].ToString())
        .Select(link => link.Groups[1].Value).Where(id => id.StartsWith(Paint, StringComparison.Ordinal)).Distinct()
        .Select(paint => Array.ConvertAll(Tones(paint), Read));

    /// <summary>Adds a paint of one colour and its outline.</summary>
    public void AddPaint(string hue, uint colour, uint line)
    {
        var (id, lab, lighter) = (Paint + hue, Lab.Of(colour), new Vector3(.045f, 0, 0));
        var markup = _parts[Paint + "water"].ToString().Replace($"\"{Paint}water\"", $"\"{id}\"");
        uint[] tones = [line, Lab.ToColour(lab + lighter), colour, Lab.ToColour(lab - lighter)];
        foreach (var (from, to) in Tones(Paint + "water").Zip(tones))
            markup = markup.Replace(from, Write(to));
        _parts[id] = XElement.Parse(markup);
        _paints.Add(Tones(id));
    }

    /// <summary>The colour of a floor's pattern and how much of it is seen.</summary>
    public (uint Colour, float Share) PatternOf(string floor)
    {
        var figure = _parts[floor].Elements().First();
        var colour = (string?)figure.Attribute("stroke") ?? (string?)figure.Attribute("fill");
        return (Read(colour!), float.Parse(figure.Attribute("opacity")!.Value, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Takes off what the wind turns, a part of the prop with data-wheel, the height of its hub: it becomes a prop of
    /// its own, with its foot at the hub.
    /// </summary>
    public (string Still, string Wheel, float Height)? TakeWheel(string prop)
    {
        if (_parts[prop].Elements().FirstOrDefault(part => part.Attribute("data-wheel") is not null) is not { } turning)
            return null;
        var (still, wheel) = (prop + "-still", (string)turning.Attribute("id")!);
        var height = (float)turning.Attribute("data-wheel")!;
        if (_parts.ContainsKey(still))
            return (still, wheel, height);
        _parts[still] = new(_parts[prop]);
        _parts[still].SetAttributeValue("id", still);
        _parts[still].Elements().First(part => part.Attribute("data-wheel") is not null).Remove();
        var raised = new XAttribute("transform", Invariant($"translate(0 {height})"));
        _parts[wheel] = new("g", new XAttribute("id", wheel), new XElement("g", raised, new XElement(turning)));
        _parts[wheel].Element("g")!.Element("g")!.SetAttributeValue("id", null);
        return (still, wheel, height);
    }

    /// <summary>A whole SVG: the drawing and just those parts that it uses.</summary>
    /// <param name="drawing">Markup that refers to props and paints.</param>
    /// <param name="view">What is seen of it.</param>
    /// <param name="soft">Outlines step back into the deep colour of their hue.</param>
    public string Compose(string drawing, SKRect view, bool soft = false)
    {
        var needed = new Dictionary<string, string>();
        Need(drawing);
        var parts = string.Concat(needed.Values);
        if (soft)
        {
            foreach (var tones in _paints)
                parts = parts.Replace(tones[0], tones[^1]);
        }

        return Invariant($"<svg xmlns='http://www.w3.org/2000/svg' width='{view.Width}' height='{view.Height}' ")
            + Invariant($"viewBox='{view.Left} {view.Top} {view.Width} {view.Height}'><defs>{parts}</defs>")
            + $"<g stroke-width='4.5' stroke-linecap='round' stroke-linejoin='round'>{drawing}</g></svg>";

        void Need(string markup)
        {
            foreach (Match match in Reference().Matches(markup))
            {
                var id = match.Groups[1].Value;
                if (!_parts.TryGetValue(id, out var part) || !needed.TryAdd(id, ""))
                    continue;
                needed[id] = Note().Replace(part.ToString(SaveOptions.DisableFormatting), "");
                Need(needed[id]);
            }
        }
    }

    /// <summary>
    /// What a prop covers around its foot, measured from its drawing; data-faint is what it shines beyond that.
    /// </summary>
    public SKRect Box(string prop)
    {
        if (_boxes.TryGetValue(prop, out var box))
            return box;
        const int Reach = 480;
        using var svg = new SKSvg();
        using var bitmap = new SKBitmap(Reach, Reach);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(.5f);
            canvas.DrawPicture(svg.FromSvg(Compose(Use(prop, 0, 0), new(-Reach, -Reach, Reach, Reach))));
        }

        var pixels = bitmap.Pixels;
        for (var y = 0; y < Reach; y++)
        {
            for (var x = 0; x < Reach; x++)
            {
                if (pixels[y * Reach + x].Alpha > 90) // more than a shadow
                    box.Union(new(x * 2 - Reach, y * 2 - Reach, x * 2 - Reach + 2, y * 2 - Reach + 2));
            }
        }

        var faint = (float?)_parts[prop].Attribute("data-faint") ?? 0;
        return _boxes[prop] = SKRect.Inflate(box, faint, faint);
    }

    // A paint's outline, light, base and deep colour.
    private string[] Tones(string paint) => [.. _parts[paint].DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name == "data-line" || attribute.Name == "stop-color")
        .Select(attribute => attribute.Value)];

    [GeneratedRegex(@"(?:url\(|href=['""])#([\w-]+)")]
    private static partial Regex Reference();

    /// <summary>A colour as a drawing writes it.</summary>
    public static string Write(uint colour) =>
        Invariant($"#{colour & 255:X2}{colour >> 8 & 255:X2}{colour >> 16 & 255:X2}");

    /// <summary>The colour that a drawing writes so.</summary>
    public static uint Read(string colour) => Colour.Hex(colour == "#FFF" ? "#FFFFFF" : colour).Premultiply();

    [GeneratedRegex("(?<=\")#(FFF|[0-9A-Fa-f]{6})(?=\")")]
    private static partial Regex ColourValue();

    [GeneratedRegex(" data-\\w+=\"[^\"]*\"")]
    private static partial Regex Note();
}
