namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// Draws the sprites of the board and the interface onto the atlas pages that <c>art/pages.txt</c> names.
/// </summary>
internal sealed class SpriteStep : IContentStep
{
    private static readonly string[] Folders =
        ["board", "blocks", "kitchen", "creatures", "effects", "icons", "ui", "shop"];

    // what the first pictures and most windows are drawn from
    private static readonly string[] Hurried = ["start", "interface", "menus"];

    public string Name => "sprites";

    public IReadOnlyList<string> Sources =>
        [.. Folders.Select(folder => "art/" + folder), "art/pages.txt", "art/series.tsv"];

    public StepCache Cache { get; } = new();

    public void Build(string source, string target, ContentReport report)
    {
        var art = Path.Combine(source, "art");
        var pageFile = Path.Combine(art, "pages.txt");
        var pages = PageList.Read(pageFile, report);

        var series = SeriesList.Read(Path.Combine(art, "series.tsv"), report);
        var drawings = Folders.SelectMany(folder => ReadFolder(art, folder, series, report))
            .ToDictionary(sprite => sprite.Name, StringComparer.OrdinalIgnoreCase);
        var work = new List<(string Page, string File, Picture Picture)>();
        foreach (var (name, file, picture) in drawings.Values)
        {
            if (pages.For(name) is { } rule)
                work.Add((rule.Page, file, picture with { Scale = rule.Scale }));
            else
                report.Error(file, 0, $"art/pages.txt names no page for '{name}'");
        }

        foreach (var copy in pages.Copies)
        {
            if (drawings.ContainsKey(copy.Sprites))
                report.Error(pageFile, copy.Line, $"'{copy.Sprites}' is a drawing of its own");
            else if (!drawings.TryGetValue(copy.Original!, out var original))
                report.Error(pageFile, copy.Line, $"there is no sprite '{copy.Original}'");
            else
                work.Add((copy.Page, pageFile, original.Picture with { Name = copy.Sprites, Scale = copy.Scale }));
        }

        if (report.ErrorCount > 0)
            return;
        var rasters = work.AsParallel().AsOrdered().Select(one =>
        {
            var raster = Raster.Draw(one.Picture, Cache);
            if (raster == null)
                report.Error(one.File, 0, "nothing is to be seen in this drawing");
            return (one.Page, Raster: raster);
        }).Where(one => one.Raster != null).ToLookup(one => one.Page, one => one.Raster!);
        if (report.ErrorCount > 0)
            return;

        var atlas = new AtlasWriter(target);
        Parallel.ForEach(rasters, page =>
        {
            if (!atlas.Add(page.Key, [.. page], isSqueezed: !Hurried.Contains(page.Key)))
                report.Error(
                    pageFile, 0, $"the page '{page.Key}' is full: draw something coarser or move it to another page");
        });
        atlas.Finish("sprites");
    }

    private static IEnumerable<(string Name, string File, Picture Picture)> ReadFolder(
        string art, string folder, SeriesList series, ContentReport report)
    {
        var drawings = Directory.GetFiles(Path.Combine(art, folder), "*.svg").Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered().SelectMany(file => ReadLooks(file, series, report)).ToList();
        var known = new Dictionary<string, (string File, Drawing Drawing)>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, file, drawing) in drawings)
        {
            if (!known.TryAdd(name, (file, drawing)))
                report.Error(file, 0, $"'{name}' comes from {Path.GetFileName(known[name].File)} as well");
        }

        var parts = PartList.Read(Path.Combine(art, folder, "parts.tsv"), known.Keys, report);
        foreach (var (name, (file, drawing)) in known)
            yield return ($"{folder}/{name}", file, new Picture($"{folder}/{name}", drawing.Svg, drawing.Size, 1)
            {
                Pivot = parts.Pivot(name),
                Slice = drawing.Slice,
            });
    }

    // Most files are one sprite; one that comes in several colours is as many.
    private static IEnumerable<(string Name, string File, Drawing Drawing)> ReadLooks(
        string file, SeriesList series, ContentReport report)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        if (Drawing.Read(file, report) is not { } drawing)
            return [];
        if (drawing.Series == null)
            return [(name, file, drawing)];
        if (name.EndsWith("-1", StringComparison.Ordinal) && series.Looks(drawing.Series, drawing.Svg) is { } looks)
            return looks.Select((svg, look) => ($"{name[..^1]}{look + 1}", file, drawing with { Svg = svg }));
        report.Error(
            file, 1,
            $"a drawing in several colours ends in -1, and art/series.tsv knows its series '{drawing.Series}'");
        return [];
    }
}
