using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>An SVG file as the artist left it: its text, its size and its fixed edges (<c>data-slice</c>).</summary>
internal sealed partial record Drawing(string Svg, Vector2 Size, SliceEdges? Slice)
{
    /// <summary>Reads and checks a file. A broken one is told to the report and gives nothing.</summary>
    public static Drawing? Read(string file, ContentReport report)
    {
        try
        {
            var svg = File.ReadAllText(file);
            var root = XDocument.Parse(svg, LoadOptions.SetLineInfo).Root!;
            var sound = true;
            var ids = root.DescendantsAndSelf().Attributes("id").Select(id => id.Value).ToHashSet();
            foreach (var attribute in root.DescendantsAndSelf().Attributes())
                foreach (var id in Links(attribute).Where(id => !ids.Contains(id)))
                    Fail(attribute, $"'{attribute.Name.LocalName}' points to '{id}', which isn't in this drawing");

            if (Numbers(root.Attribute("viewBox")) is not [_, _, > 0 and var width, > 0 and var height])
                Fail(root, "the drawing needs a viewBox with its width and height");
            else if (root.Attribute("data-slice") is not { } edges)
                return sound ? new(svg, new(width, height), null) : null;
            else if (Numbers(edges) is not [>= 0 and var left, >= 0 and var top, >= 0 and var right, >= 0 and var bottom]
                || left + right >= width || top + bottom >= height)
                Fail(edges, "data-slice holds the fixed edges: left top right bottom, with room between them");
            else
                return sound ? new(svg, new(width, height), new(left, top, right, bottom)) : null;

            void Fail(IXmlLineInfo place, string what)
            {
                sound = false;
                report.Error(file, place.LineNumber, what);
            }
        }
        catch (XmlException fault)
        {
            report.Error(file, fault.LineNumber, fault.Message);
        }
        return null;
    }

    private static float[] Numbers(XAttribute? list) => [.. (list?.Value ?? "")
        .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
        .Select(number => float.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : float.NaN)];

    private static IEnumerable<string> Links(XAttribute attribute) => attribute.Name.LocalName == "href"
        ? [attribute.Value.TrimStart('#')]
        : Reference().Matches(attribute.Value).Select(link => link.Groups[1].Value);

    [GeneratedRegex(@"url\(#([^)]*)\)")]
    private static partial Regex Reference();
}
