using Marrowbloom.ContentBuilder.Art;
using SkiaSharp;
using Svg.Skia;

namespace Marrowbloom.ContentBuilder.Icon;

/// <summary>
/// Draws the program's icon: as plain pixels for its window (<c>program/window-icon</c>), and in the sizes that Windows
/// shows for the program's file (<c>program/file-icon.ico</c>).
/// </summary>
internal sealed class IconStep : IContentStep
{
    private const string Source = "art/program-icon.svg";
    private const int WindowSide = 128;

    private static readonly int[] FileSides = [16, 24, 32, 48, 64, 256];

    public string Name => "icon";

    public IReadOnlyList<string> Sources => [Source];

    public void Build(string source, string target, ContentReport report)
    {
        var file = Path.Combine(source, Source);
        if (Drawing.Read(file, report) is null)
            return;
        using var svg = new SKSvg();
        var drawing = svg.Load(file) ?? throw new InvalidDataException("this is no SVG drawing");
        var folder = Directory.CreateDirectory(Path.Combine(target, "program")).FullName;
        using var window = Draw(drawing, WindowSide);
        File.WriteAllBytes(Path.Combine(folder, "window-icon.rgba"), window.Bytes);
        WriteFileIcon(Path.Combine(folder, "file-icon.ico"), drawing);
    }

    // a list of the sizes, then a PNG file for each
    private static void WriteFileIcon(string path, SKPicture drawing)
    {
        const int HeadLength = 6, RowLength = 16;
        var pictures = Array.ConvertAll(FileSides, side => Png(drawing, side));
        using var file = new BinaryWriter(File.Create(path));
        file.Write([0, 0, 1, 0, (byte)pictures.Length, 0]);
        var place = HeadLength + RowLength * pictures.Length;
        foreach (var (side, picture) in FileSides.Zip(pictures))
        {
            file.Write([(byte)side, (byte)side, 0, 0, 1, 0, 32, 0]); // 256 is written as 0; one plane of 32 bits
            file.Write(picture.Length);
            file.Write(place);
            place += picture.Length;
        }

        foreach (var picture in pictures)
            file.Write(picture);
    }

    private static byte[] Png(SKPicture drawing, int side)
    {
        using var bitmap = Draw(drawing, side);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private static SKBitmap Draw(SKPicture drawing, int side)
    {
        var bitmap = new SKBitmap(side, side, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(side / drawing.CullRect.Width);
        canvas.DrawPicture(drawing);
        return bitmap;
    }
}
