using System.Text.RegularExpressions;
using Marrowbloom.ContentBuilder.Art;

namespace Marrowbloom.ContentBuilder.World;

/// <summary>
/// Draws the backgrounds: behind the levels (<c>scenes/garden</c>, soft, and <c>scenes/garden-front</c>, sharp, to be
/// laid over it at the same place; both again for each season, as <c>scenes/garden-autumn</c>) and behind the main menu
/// (<c>scenes/menu</c>, and <c>scenes/menu-wide</c> for wide windows). Each has a page of its own: one is seen at a time.
/// </summary>
internal sealed partial class BackgroundStep : IContentStep
{
    private const float BackScale = .375f;
    private const float FrontScale = 1;

    // one for all, so that a level's garden takes over the texture of the last one's
    private const int FrontHeight = 576;

    private const float MenuScale = 1.4f;
    private const float WideMenuScale = 1.16f;

    // on plants as large as they are before a level's foot
    private const float SnowDepth = 17;

    private const string Special = "night.svg";

    public string Name => "backgrounds";

    public IReadOnlyList<string> Sources =>
        ["art/world/props", "art/world/scenes", "art/world/seasons", "art/world/menu.svg", "art/world/menu-wide.svg"];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        var world = Path.Combine(source, "art", "world");
        var stock = new Stock(Path.Combine(world, "props"), report);
        var seasons = Season.ReadAll(Path.Combine(world, "seasons"), stock, report);
        var pictures = new List<Picture>();
        foreach (var file in Directory.GetFiles(Path.Combine(world, "scenes"), "*.svg").Order(StringComparer.Ordinal))
        {
            if (Drawing.Read(file, report, stock.Ids) is not { } scene)
                continue;
            // the night of special levels knows no seasons
            foreach (var season in (Season?[])[null, .. Path.GetFileName(file) == Special ? [] : seasons])
                pictures.AddRange(Layers(file, scene, season, stock, report));
        }

        foreach (var (name, scale) in ((string, float)[])[("menu", MenuScale), ("menu-wide", WideMenuScale)])
        {
            if (Drawing.Read(Path.Combine(world, name + ".svg"), report, stock.Ids) is not { } menu)
                continue;
            var drawing = stock.Compose(Unframed(menu, stock), new(0, 0, menu.Size.X, menu.Size.Y), soft: true);
            pictures.Add(new("scenes/" + name, drawing, menu.Size, scale));
        }

        if (report.ErrorCount > 0)
            return;

        var atlas = new AtlasWriter(target);
        // the first picture waits for the menu's
        Parallel.ForEach(pictures, picture => atlas.Add(
            picture.Name, [Raster.Draw(picture, Cache)!], isSqueezed: !picture.Name.Contains("menu"),
            leastHeight: picture.Name.Contains("-front") ? FrontHeight : 0));
        atlas.Finish("backgrounds");
    }

    private static IEnumerable<Picture> Layers(
        string file, Drawing scene, Season? season, Stock stock, ContentReport report)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var look = season is null ? null : new SceneInSeason(season, stock);
        var drawing = look?.Draw(Frame().Replace(scene.Svg, "")) ?? Unframed(scene, stock);
        int Start(string layer) => drawing.IndexOf($"<g id=\"{name}-{layer}\"", StringComparison.Ordinal);
        var (sky, hills, front) = (Start("sky"), Start("hills"), Start("front"));
        if (sky < 0 || hills < sky || front < hills)
        {
            report.Error(
                file, 0,
                $"a background has the groups '{name}-sky', '{name}-hills', '{name}-mid' and '{name}-front', "
                + "in this order");
            yield break;
        }

        var ending = season is null ? "" : "-" + season.Name;
        var definitions = drawing[..sky];
        var back = Compose(drawing[hills..front] + look?.Dress(season!.Air));
        yield return new($"scenes/{name}{ending}", back, scene.Size, BackScale)
        {
            Sky = Compose(drawing[sky..hills] + look?.Dress(season!.Heaven)),
        };
        yield return new($"scenes/{name}-front{ending}", Compose(drawing[front..]), scene.Size, FrontScale)
        {
            Snow = (season?.Snow ?? 0) * SnowDepth,
        };

        string Compose(string layers) =>
            stock.Compose(definitions + layers, new(0, 0, scene.Size.X, scene.Size.Y), soft: true);
    }

    private static string Unframed(Drawing scene, Stock stock) =>
        Dye().Replace(
            Frame().Replace(scene.Svg, ""),
            use => $"href=\"#{stock.Dyed(use.Groups[1].Value, use.Groups[2].Value)}\"");

    [GeneratedRegex("</?svg[^>]*>")]
    private static partial Regex Frame();

    [GeneratedRegex("href=\"#([\\w-]+)\" data-hue=\"(\\w+)\"")]
    private static partial Regex Dye();
}
