using System.Globalization;
using System.Text;
using SkiaSharp;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Draws all of a section that lies flat: lawn, terraces, brooks, ponds, the path and the shadows of what stands on it.
/// </summary>
internal sealed class GroundPainter(Section section, Stock stock)
{
    private const string Everywhere = "<rect x='-420' y='-3300' width='1480' height='3400' fill='";

    /// <summary>The drawing of one stretch between two places across the section, as an SVG.</summary>
    public string Stretch(float left, float right, float foot, float height)
    {
        var view = new SKRect(left, -foot - height, right, -foot);
        var near = SKRect.Inflate(view, 20, 20);
        var seen = section.Things.Where(thing => thing.Box.IntersectsWith(near)).ToList();
        var crossings = section.Way
            .Where(bend => bend.IsCrossing && bend.Y + 90 > foot && bend.Y - 110 < foot + height).ToList();

        var svg = new StringBuilder(Everywhere + section.Ground[0] + "'/>");
        foreach (var (x, y, _) in section.Way) // a glade in the arm of every bend
        {
            svg.Append(Invariant($"<ellipse cx='{(x < Section.Width / 2 ? 490 : 150)}' cy='{-y}' rx='200' ry='130'"))
                .Append(Invariant($" fill='{section.Ground[1]}' opacity='.45'/>"));
        }

        if (section.Floor != null)
            svg.Append(Everywhere + $"url(#{section.Floor})'/>");

        // The same slice of cake lies across the border of any two sections, half in each.
        if (!section.IsEvent)
            svg.Append(Ledge(58, 0, 110)).Append(Ledge(Section.Height + 58, 0, 110));
        foreach (var (_, y, kind) in crossings)
            svg.Append(kind == '*' ? Ledge(y + 30, (int)y, 70) : Brook(y, (int)y));
        foreach (var thing in seen.Where(thing => thing.LiesFlat).OrderByDescending(thing => thing.Box.Width))
            svg.Append(stock.Use(thing.Prop, thing.X, -thing.Y, thing.Scale, thing.Hue));

        svg.Append("<g fill='none'>" + Path(section.Ground[2], 86, 5, "opacity='.35'")
            + Path(section.PathColours[1], 76, 2) + Path(section.PathColours[0], 68, 0) + "</g>");
        foreach (var (x, y, kind) in crossings)
            svg.Append(kind == '*' ? stock.Use("ground-steps", x, -y - 30) : stock.Use("ground-bridge", x, -y));
        foreach (var border in section.IsEvent ? [] : new[] { 0, -Section.Height })
            svg.Append(stock.Use("ground-stairs", Section.Width / 2, border));

        foreach (var thing in seen)
            svg.Append(stock.Shadow(thing.Prop, thing.X, -thing.Y, Math.Abs(thing.Scale)));
        return stock.Compose(svg.ToString(), view);
    }

    private string Path(string colour, int width, int down, string more = "") =>
        $"<path d='{section.Path}' stroke='{colour}' stroke-width='{width}' transform='translate(0 {down})' {more}/>";

    // A terrace's front: a slice of cake with the upper lawn hanging over it like icing.
    private string Ledge(float y, int seed, float thick)
    {
        var chance = new Random(seed + section.Number);
        var (lawn, edge, line) = (section.Ground[1], section.Ground[2], Line(y, seed));
        var icing = new StringBuilder(Invariant($"M-420 {-y - 40}V{-y + Wave(-420, seed):0}"));
        for (float x = -420; x < 1060;)
        {
            var drip = chance.Next(5) == 0;
            float end = x + (drip ? 40 : 46 + chance.Next(34)), depth = drip ? 50 : 24 + chance.Next(8);
            float from = -y + Wave(x, seed), to = -y + Wave(end, seed);
            icing.Append(Invariant($"C{x + 4} {from + depth:0} {end - 4} {to + depth:0} {end} {to:0}"));
            x = end;
        }

        icing.Append(Invariant($"V{-y - 40}Z"));
        return Band(line, edge, thick, thick * .5f + 14, .3f)
            + Band(line, "#A8642A", thick + 8, thick * .5f) + Band(line, "#F0B35E", thick, thick * .5f)
            + Band(line, "#FFF4DC", 13, thick * .6f) + Band(line, section.Jam, 6, thick * .6f + 9)
            + Band(line, lawn, 60, -22)
            + $"<path d='{icing}' fill='{edge}' transform='translate(0 5)'/><path d='{icing}' fill='{lawn}'/>";
    }

    private string Brook(float y, int seed)
    {
        var chance = new Random(seed);
        var (line, ripples, water) = (Line(y, seed), new StringBuilder(), section.Water);
        for (var x = -400; x < 1040; x += 40 + chance.Next(50))
            ripples.Append(Invariant($"M{x} {-y + Wave(x, seed) + chance.Next(-12, 24):0}q7 -7 14 0t14 0"));
        return Band(line, "#C99A56", 92) + Band(line, "#F6DDA0", 84)
            + Band(line, water[1], 66, 2) + Band(line, water[0], 60, 3) + Band(line, water[2], 7, -18, .5f)
            + $"<path d='{ripples}' fill='none' stroke='{water[2]}' opacity='.8'/>";
    }

    private static float Wave(float x, float seed) => 9 * MathF.Sin(x / 97 + seed) + 5 * MathF.Sin(x / 41 + seed * 2);

    private static string Line(float y, int seed)
    {
        var line = new StringBuilder();
        for (var x = -420; x <= 1060; x += 20)
            line.Append(Invariant($"{(x == -420 ? 'M' : 'L')}{x} {-y + Wave(x, seed):0.#}"));
        return line.ToString();
    }

    private static string Band(string line, string colour, float width, float down = 0, float opacity = 1) =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"<path d='{line}' fill='none' stroke='{colour}' stroke-width='{width}' stroke-linecap='butt' "
            + $"transform='translate(0 {down})' opacity='{opacity}'/>");
}
