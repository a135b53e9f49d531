namespace Marrowbloom.ContentBuilder.Art;

/// <summary>Draws the sprites of the board and the interface onto the atlas pages that <c>art/pages.txt</c> names.</summary>
internal sealed class SpriteStep : IContentStep
{
    private static readonly string[] Folders = ["board", "blocks", "kitchen", "creatures", "icons", "ui"];

    public string Name => "sprites";

    public IReadOnlyList<string> Sources => [.. Folders.Select(folder => "art/" + folder), "art/pages.txt"];

    public void Build(string source, string target, ContentReport report)
    {
        var art = Path.Combine(source, "art");
        var pageFile = Path.Combine(art, "pages.txt");
        var pages = PageList.Read(pageFile, report);

        var drawings = Folders.SelectMany(folder => ReadFolder(art, folder, report))
            .ToDictionary(sprite => sprite.Name, StringComparer.OrdinalIgnoreCase);
        var work = new List<(string Page, string File, Picture Picture)>();
        foreach (var (name, file, picture) in drawings.Values)
            if (pages.For(name) is { } rule) work.Add((rule.Page, file, picture with { Scale = rule.Scale }));
            else report.Error(file, 0, $"art/pages.txt names no page for '{name}'");
        foreach (var copy in pages.Copies)
            if (drawings.ContainsKey(copy.Sprites))
                report.Error(pageFile, copy.Line, $"'{copy.Sprites}' is a drawing of its own");
            else if (!drawings.TryGetValue(copy.Original!, out var original))
                report.Error(pageFile, copy.Line, $"there is no sprite '{copy.Original}'");
            else
                work.Add((copy.Page, pageFile, original.Picture with { Name = copy.Sprites, Scale = copy.Scale }));

        var rasters = work.AsParallel().AsOrdered().Select(one =>
        {
            var raster = Raster.Draw(one.Picture);
            if (raster == null) report.Error(one.File, 0, "nothing is to be seen in this drawing");
            return (one.Page, Raster: raster);
        }).Where(one => one.Raster != null).ToLookup(one => one.Page, one => one.Raster!);
        if (report.ErrorCount > 0) return;

        var atlas = new AtlasWriter(target);
        Parallel.ForEach(rasters, page =>
        {
            if (!atlas.Add(page.Key, [.. page]))
                report.Error(pageFile, 0, $"the page '{page.Key}' is full: draw something coarser or move it to another page");
        });
        atlas.Finish("sprites");
    }

    private static IEnumerable<(string Name, string File, Picture Picture)> ReadFolder(
        string art, string folder, ContentReport report)
    {
        var files = Directory.GetFiles(Path.Combine(art, folder), "*.svg").Order(StringComparer.Ordinal).ToList();
        var known = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in files)
            if (!known.TryAdd(Path.GetFileNameWithoutExtension(file), file))
                report.Error(file, 0, $"differs only in case from {Path.GetFileName(known[Path.GetFileNameWithoutExtension(file)])}");

        var parts = PartList.Read(Path.Combine(art, folder, "parts.tsv"), known.Keys, report);
        return known.AsParallel().AsOrdered()
            .Select(one => (Name: $"{folder}/{one.Key}", File: one.Value, Pivot: parts.Pivot(one.Key), Drawing: Drawing.Read(one.Value, report)))
            .Where(one => one.Drawing != null)
            .Select(one => (one.Name, one.File, new Picture(one.Name, one.Drawing!.Svg, one.Drawing.Size, 1)
            {
                Pivot = one.Pivot,
                Slice = one.Drawing.Slice,
            }))
            .ToList();
    }
}
