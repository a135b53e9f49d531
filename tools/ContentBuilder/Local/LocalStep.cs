using Marrowbloom.ContentBuilder.Config;
using SkiaSharp;
using Svg.Skia;

namespace Marrowbloom.ContentBuilder.Local;

/// <summary>
/// Packs what a new cloud is filled with, below <c>local</c>, under its own paths. A drawing among the objects becomes
/// a PNG of one pixel a unit, as an operator would upload it.
/// </summary>
internal sealed class LocalStep : IContentStep
{
    public string Name => "local";

    public IReadOnlyList<string> Sources => ["local", "art/icons"];

    public void Build(string source, string target, ContentReport report)
    {
        var folder = Path.Combine(source, "local");
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var packed = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(packed)!);
            if (Path.GetExtension(file) == ".svg")
            {
                Draw(file, Path.ChangeExtension(packed, ".png"), report);
                continue;
            }

            if (Path.GetExtension(file) is ".tsv" or ".xml" or ".json")
                ConfigStep.Check(file, report);
            File.Copy(file, packed);
        }

        DrawAvatars(source, Path.Combine(target, "local/objects/marrowbloom/avatars"), report);
    }

    // the friends' network serves them as its people's pictures; they are numbered in the order of their names
    private static void DrawAvatars(string source, string target, ContentReport report)
    {
        var icons = Path.Combine(source, "art/icons");
        if (!Directory.Exists(icons)) return;
        Directory.CreateDirectory(target);
        foreach (var (index, file) in Directory.GetFiles(icons, "avatar-*.svg").Order(StringComparer.Ordinal).Index())
            Draw(file, Path.Combine(target, $"{index + 1}.png"), report);
    }

    private static void Draw(string file, string png, ContentReport report)
    {
        using var svg = new SKSvg();
        if (svg.FromSvg(File.ReadAllText(file)) is null || !svg.Save(png, SKColors.Transparent))
            report.Error(file, 0, "this is no SVG drawing");
    }
}
