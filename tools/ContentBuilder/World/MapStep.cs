using System.Text;
using Marrowbloom.ContentBuilder.Art;
using SkiaSharp;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Builds the map from <c>art/world/sections</c>: for each section the ground in eight stretches from its foot up
/// (<c>map/3-1</c> to <c>map/3-8</c>, each with a <c>-left</c> and a <c>-right</c> for wide views) and a list of its
/// level places and of the props that stand on it (<c>map/3.txt</c>). All props share one page.
/// </summary>
internal sealed class MapStep : IContentStep
{
    private const int Stretches = 8;

    // The middle reaches a little beyond the map, and over the edges of the sides.
    private const float MiddleReach = 8;
    private const float SideWidth = 384;

    // The ground has few fine lines, so it makes do with fewer pixels than what stands on it; the path gets most.
    private const float MiddleScale = 1.25f;
    private const float SideScale = .75f;
    private const float PropScale = 1.6875f;

    // what no section places, for the game flies it
    private static readonly string[] Airborne = ["sky-bank", "sky-cloud", "things-bee"];

    public string Name => "map";

    public IReadOnlyList<string> Sources => ["art/world/props", "art/world/sections"];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        var world = Path.Combine(source, "art", "world");
        var stock = new Stock(Path.Combine(world, "props"), report);
        var sections = Directory.GetFiles(Path.Combine(world, "sections"), "*.txt").Order(StringComparer.Ordinal)
            .Select(file => Section.Read(file, stock, report)).OfType<Section>().ToList();
        if (report.ErrorCount > 0)
            return;

        var pages = sections.SelectMany(section => Ground(section, stock)).ToList();
        var standing = sections.SelectMany(section => section.Things).Where(thing => !thing.LiesFlat)
            .Select(thing => stock.Dyed(thing.Prop, thing.Hue)).Concat(Airborne).Distinct().ToList();
        var props = standing.SelectMany(prop => Props(prop, stock)).DistinctBy(picture => picture.Name).ToList();

        var atlas = new AtlasWriter(target);
        Parallel.ForEach(
            pages, page => atlas.Add(page[0].Name, [.. page.Select(picture => Raster.Draw(picture, Cache)!)]));
        if (!atlas.Add("props", [.. props.AsParallel().AsOrdered().Select(prop => Raster.Draw(prop, Cache)!)]))
            report.Error(
                Path.Combine(world, "props"), 0, "the map's props don't fit on one page: use fewer kinds or hues");
        atlas.Finish("map");
        foreach (var section in sections)
            WriteSection(Path.Combine(target, "map", Invariant($"{section.Number}.txt")), section, stock);
    }

    // The sides have a page of their own, which an upright view never opens.
    private static IEnumerable<Picture[]> Ground(Section section, Stock stock)
    {
        var painter = new GroundPainter(section, stock);
        const float High = Section.Height / Stretches;
        for (var i = 0; i * High < section.Painted; i++)
        {
            yield return [Part(i, "", -MiddleReach, Section.Width + 2 * MiddleReach, MiddleScale)];
            yield return
            [
                Part(i, "-left", -Section.Margin, SideWidth, SideScale),
                Part(i, "-right", Section.Width + Section.Margin - SideWidth, SideWidth, SideScale),
            ];
        }

        Picture Part(int stretch, string side, float left, float width, float scale) => new(
            Invariant($"map/{section.Number}-{stretch + 1}{side}"),
            painter.Stretch(left, left + width, stretch * High, High), new(width, High), scale);
    }

    private static IEnumerable<Picture> Props(string prop, Stock stock) =>
        stock.TakeWheel(prop) is var (still, wheel, _)
            ? [Prop(prop, still, stock), Prop(wheel, wheel, stock)]
            : [Prop(prop, prop, stock)];

    private static Picture Prop(string name, string prop, Stock stock)
    {
        var box = SKRect.Inflate(stock.Box(prop), 8, 8); // room for faint edges
        return new("props/" + name, stock.Compose(stock.Use(prop, 0, 0), box), new(box.Width, box.Height), PropScale)
        {
            Pivot = new(-box.Left, -box.Top),
        };
    }

    // "place x y side": a level's button and the side where the player's frame has room; "prop name x y scale": from
    // back to front, by the foot of the prop, its pivot. y counts upwards from the section's foot.
    private static void WriteSection(string file, Section section, Stock stock)
    {
        var text = new StringBuilder(section.IsNight ? "night\n" : "");
        if (section.IsEvent)
            text.Append(Invariant($"size {section.Seen} {section.Painted / Section.Height * Stretches}\n"));
        for (var i = 0; i < section.Places.Length; i++)
            text.Append(Invariant($"place {section.Places[i].X:0} {section.Places[i].Y:0} {section.FrameSide(i)}\n"));
        foreach (var thing in section.Things.Where(thing => !thing.LiesFlat).OrderByDescending(thing => thing.Y))
        {
            var prop = stock.Dyed(thing.Prop, thing.Hue);
            text.Append(Invariant($"prop props/{prop} {thing.X} {thing.Y} {thing.Scale}\n"));
            if (stock.TakeWheel(prop) is not var (_, wheel, height))
                continue;
            var hub = thing.Y + height * Math.Abs(thing.Scale);
            text.Append(Invariant($"prop props/{wheel} {thing.X} {hub} {thing.Scale}\n"));
        }

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text.ToString());
    }
}
