using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Marrowbloom.ContentBuilder.Art;
using SkiaSharp;
using Svg.Skia;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// The props from which map and backgrounds are put together, and the paints they are filled with, by their ids.
/// </summary>
internal sealed partial class Stock
{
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

    /// <summary>What a prop covers around its foot, measured from its drawing.</summary>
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

        return _boxes[prop] = box;
    }

    // A paint's outline, light, base and deep colour.
    private string[] Tones(string paint) => [.. _parts[paint].DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name == "data-line" || attribute.Name == "stop-color")
        .Select(attribute => attribute.Value)];

    [GeneratedRegex(@"(?:url\(|href=['""])#([\w-]+)")]
    private static partial Regex Reference();

    [GeneratedRegex(" data-\\w+=\"[^\"]*\"")]
    private static partial Regex Note();
}
