using Marrowbloom.ContentBuilder.Art;
using Marrowbloom.ContentBuilder.Config;
using SkiaSharp;
using Svg.Skia;

namespace Marrowbloom.ContentBuilder.Local;

/// <summary>
/// Packs what a new cloud is filled with, below <c>local</c>, under its own paths. A drawing among the objects becomes
/// a PNG of one pixel a unit, as an operator would upload it; <c>NAME.jpg.svg</c> becomes a JPEG. An element with
/// <c>data-art="ui/logo"</c> stands for that drawing of the game's art.
/// </summary>
internal sealed class LocalStep : IContentStep
{
    public string Name => "local";

    public IReadOnlyList<string> Sources => ["local", "art"];

    public void Build(string source, string target, ContentReport report)
    {
        var folder = Path.Combine(source, "local");
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var packed = Path.Combine(target, Path.GetRelativePath(source, file));
            Directory.CreateDirectory(Path.GetDirectoryName(packed)!);
            if (Path.GetExtension(file) == ".svg")
            {
                var isJpeg = file.EndsWith(".jpg.svg", StringComparison.Ordinal);
                Draw(source, file, Path.ChangeExtension(packed, isJpeg ? null : ".png"), report);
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
        if (!Directory.Exists(icons))
            return;
        Directory.CreateDirectory(target);
        foreach (var (index, file) in Directory.GetFiles(icons, "avatar-*.svg").Order(StringComparer.Ordinal).Index())
            Draw(source, file, Path.Combine(target, $"{index + 1}.png"), report);
    }

    private static void Draw(string source, string file, string picture, ContentReport report)
    {
        if (Drawing.Parse(file, report) is not { } drawing)
            return;
        foreach (var use in drawing.Descendants().Where(part => part.Attribute("data-art") is not null).ToList())
        {
            var name = use.Attribute("data-art")!.Value;
            var part = Path.Combine(source, "art", name + ".svg");
            if (!File.Exists(part))
            {
                report.Error(file, Drawing.Line(use), $"there is no drawing '{name}'");
                return;
            }

            if (Drawing.Parse(part, report) is not { } art)
                return;
            foreach (var attribute in use.Attributes())
                art.SetAttributeValue(attribute.Name, attribute.Value);
            use.ReplaceWith(art);
        }

        var format = Path.GetExtension(picture) == ".jpg" ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Png;
        using var svg = new SKSvg();
        if (svg.FromSvg(drawing.ToString()) is null || !svg.Save(picture, SKColors.Transparent, format, quality: 90))
            report.Error(file, 0, "this is no SVG drawing");
    }
}
