using Marrowbloom.ContentBuilder.Art;
using SkiaSharp;
using static System.FormattableString;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Builds the map from <c>art/world/sections</c>: for each section the ground in eight stretches from its foot up
/// (<c>map/3-1</c> to <c>map/3-8</c>, each with a <c>-left</c> and a <c>-right</c> for wide views) and a list of its
/// level places and of the props that stand on it (<c>map/3.txt</c>). From the second section on there is one more list
/// for each season (<c>map/3-autumn.txt</c>). All props of a season share one page, and so do the pictures on the cards
/// of its sections (<c>cards/3-autumn</c>).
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

    // on a thing as it stands on the map
    private const float SnowDepth = 10;

    // the clouds above the last section, which lies in the last season
    private const string Summit = "sky-bank";

    // what no section places, for the game flies it
    private static readonly string[] Airborne =
        ["sky-cloud", "things-bee", "air-flake", "air-leaf", "air-petal", "air-bit", "air-glow"];

    public string Name => "map";

    public IReadOnlyList<string> Sources => ["art/world/props", "art/world/sections", "art/world/seasons"];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        var world = Path.Combine(source, "art", "world");
        var stock = new Stock(Path.Combine(world, "props"), report);
        var sections = Directory.GetFiles(Path.Combine(world, "sections"), "*.txt").Order(StringComparer.Ordinal)
            .Select(file => Section.Read(file, stock, report)).OfType<Section>().ToList();
        var seasons = Season.ReadAll(Path.Combine(world, "seasons"), stock, report);
        if (report.ErrorCount > 0)
            return;

        var atlas = new AtlasWriter(target);
        var pages = sections.SelectMany(section => Ground(section, stock)).ToList();
        Parallel.ForEach(
            pages, page => atlas.Add(page[0].Name, [.. page.Select(picture => Raster.Draw(picture, Cache)!)], true));
        foreach (var season in (Season?[])[null, .. seasons])
        {
            var plans = sections.Where(section => season is null || section.IsRepeated)
                .Select(section => new SectionPlan(section, season, stock)).ToList();
            var standing = plans.SelectMany(plan => plan.Props).Select(prop => prop.Name).Concat(Airborne)
                .Concat(season == seasons.LastOrDefault() ? [Summit] : []).Distinct();
            var props = standing.Select(prop => Prop(prop, season, stock)).ToList()
                .AsParallel().AsOrdered().Select(prop => Raster.Draw(prop, Cache)!).ToList();
            if (!atlas.Add(SectionPlan.PageOf(season), props, isSqueezed: true))
                report.Error(
                    Path.Combine(world, "props"), 0, "the map's props don't fit on one page: use fewer kinds or hues");
            var cards = plans.Where(plan => plan.HasCard).Select(plan => plan.Card()).ToList();
            if (cards.Count > 0)
                atlas.Add(SectionPlan.CardsOf(season), [.. cards.Select(card => Raster.Draw(card, Cache)!)], true);
            foreach (var plan in plans)
                plan.Write(Path.Combine(target, "map"));
        }

        atlas.Finish("map");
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

    private static Picture Prop(string prop, Season? season, Stock stock)
    {
        var still = stock.TakeWheel(prop)?.Still ?? prop;
        var box = SKRect.Inflate(stock.Box(still), 8, 8); // room for faint edges
        var drawing = stock.Compose(stock.Use(stock.Dressed(still, season), 0, 0), box);
        return new($"{SectionPlan.PageOf(season)}/{prop}", drawing, new(box.Width, box.Height), PropScale)
        {
            Pivot = new(-box.Left, -box.Top),
            Snow = season is not null && !Season.IsBare(prop) ? season.Snow * SnowDepth : 0,
        };
    }
}
