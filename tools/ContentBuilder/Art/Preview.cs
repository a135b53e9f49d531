using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;
using SkiaSharp;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>Saves the picture pages of a finished pack as PNG files.</summary>
internal static class Preview
{
    public static void Save(string pack, string folder)
    {
        var store = new AssetStore(pack, null, Console.Error.WriteLine);
        foreach (var page in store.Pages)
        {
            var file = Path.Combine(folder, page.Name + ".png");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var bitmap = new SKBitmap(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            Marshal.Copy(page.LoadPixels(), 0, bitmap.GetPixels(), page.Width * page.Height * 4);
            using var stream = File.Create(file);
            bitmap.Encode(stream, SKEncodedImageFormat.Png, 100);
        }
    }
}
