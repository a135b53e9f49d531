using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Marrowbloom.Engine.Assets;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// An SVG file as the artist left it: its text, its size, its fixed edges (<c>data-slice</c>) and the series of colours
/// that it comes in (<c>data-series</c>).
/// </summary>
internal sealed partial record Drawing(string Svg, Vector2 Size, SliceEdges? Slice, string? Series)
{
    /// <summary>Reads and checks a file. A broken one is told to the report and gives nothing.</summary>
    /// <param name="file">The SVG file.</param>
    /// <param name="report">Learns of the mistakes.</param>
    /// <param name="shared">Ids from elsewhere that the drawing may use.</param>
    public static Drawing? Read(string file, ContentReport report, IReadOnlyCollection<string>? shared = null)
    {
        if (Parse(file, report) is not { } root)
            return null;
        var sound = true;
        var ids = root.DescendantsAndSelf().Attributes("id").Select(id => id.Value).Concat(shared ?? []).ToHashSet();
        foreach (var attribute in root.DescendantsAndSelf().Attributes())
        {
            foreach (var id in Links(attribute).Where(id => !ids.Contains(id)))
                Fail(attribute, $"'{attribute.Name.LocalName}' points to '{id}', which isn't in this drawing");
        }

        SliceEdges? slice = null;
        var size = Vector2.Zero;
        if (Numbers(root.Attribute("viewBox")) is not [_, _, > 0 and var width, > 0 and var height])
            Fail(root, "the drawing needs a viewBox with its width and height");
        else if (IsOther("width", width) || IsOther("height", height))
            Fail(root, "the drawing's width and height must be those of its viewBox, or missing");
        else
            size = new(width, height);
        if (Path.GetFileName(file).Contains(' '))
            Fail(root, "a drawing's name holds no blank");
        if (root.Attribute("data-slice") is { } edges)
        {
            if (Numbers(edges) is [>= 0 and var left, >= 0 and var top, >= 0 and var right, >= 0 and var bottom]
                && left + right < size.X && top + bottom < size.Y)
                slice = new(left, top, right, bottom);
            else
                Fail(edges, "data-slice holds the fixed edges: left top right bottom, with room between them");
        }

        return sound ? new(File.ReadAllText(file), size, slice, (string?)root.Attribute("data-series")) : null;

        bool IsOther(string side, float length) => Numbers(root.Attribute(side)) is [var own] && own != length;

        void Fail(XObject place, string what)
        {
            sound = false;
            report.Error(file, Line(place), what);
        }
    }

    /// <summary>
    /// The elements of a file, or nothing if it isn't well formed. Values that can't be read are told to the report.
    /// </summary>
    public static XElement? Parse(string file, ContentReport report)
    {
        try
        {
            var root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!;
            foreach (var attribute in root.DescendantsAndSelf().Attributes())
            {
                if (DrawingValues.Fault(attribute) is { } fault)
                    report.Error(file, Line(attribute), fault);
            }

            return root;
        }
        catch (XmlException fault)
        {
            report.Error(file, fault.LineNumber, fault.Message);
            return null;
        }
    }

    public static int Line(XObject place) => ((IXmlLineInfo)place).LineNumber;

    private static float[] Numbers(XAttribute? list) => [.. (list?.Value ?? "")
        .Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
        .Select(number => float.TryParse(number, CultureInfo.InvariantCulture, out var value) ? value : float.NaN)];

    private static IEnumerable<string> Links(XAttribute attribute) => attribute.Name.LocalName == "href"
        ? [attribute.Value.TrimStart('#')]
        : Reference().Matches(attribute.Value).Select(link => link.Groups[1].Value);

    [GeneratedRegex(@"url\(#([^)]*)\)")]
    private static partial Regex Reference();
}
