using System.Numerics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Assets;
using SkiaSharp;
using Svg.Skia;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>A picture in pixels, premultiplied, its empty margins cut off.</summary>
internal sealed class Raster
{
    public required Picture Picture { get; init; }

    /// <summary>The part of the whole picture that was kept, in pixels.</summary>
    public required PixelArea Kept { get; init; }

    /// <summary>
    /// Pixels a unit across and down; they differ a little, because a picture is a whole number of pixels wide.
    /// </summary>
    public required Vector2 Scale { get; init; }

    public required uint[] Pixels { get; init; }

    /// <summary>
    /// The same as <see cref="Draw(Picture)"/>, but takes the pixels of last time if they still hold.
    /// </summary>
    public static Raster? Draw(Picture picture, StepCache cache)
    {
        var recipe = FormattableString.Invariant(
            $"{picture.Size.X} {picture.Size.Y} {picture.Scale} {picture.Slice != null} {picture.Snow} ")
            + picture.Sky + picture.Svg;
        using var kept = cache.Get(recipe, file => Draw(picture)?.Write(file));
        if (kept.BaseStream.Length == 0)
            return null;
        var area = new PixelArea(kept.ReadInt32(), kept.ReadInt32(), kept.ReadInt32(), kept.ReadInt32());
        var scale = new Vector2(kept.ReadSingle(), kept.ReadSingle());
        var pixels = new uint[area.Width * area.Height];
        PixelRuns.Unpack(kept.ReadBytes(kept.ReadInt32()), MemoryMarshal.AsBytes(pixels.AsSpan()));
        return new() { Picture = picture, Kept = area, Scale = scale, Pixels = pixels };
    }

    /// <summary>Draws the picture, or returns nothing if nothing is seen.</summary>
    public static Raster? Draw(Picture picture)
    {
        var width = Math.Max(1, (int)MathF.Round(picture.Size.X * picture.Scale));
        var height = Math.Max(1, (int)MathF.Round(picture.Size.Y * picture.Scale));
        var scale = new Vector2(width / picture.Size.X, height / picture.Size.Y);

        using var bitmap = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            if (picture.Sky != null)
                DrawSky(canvas, picture.Sky, width, height, scale);
            DrawSvg(canvas, picture.Svg, scale);
        }

        var all = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        if (Trim(all, width, height) is not { } kept)
            return null;
        if (picture.Slice != null)
            kept = new(0, 0, width, height);
        var pixels = new uint[kept.Width * kept.Height];
        for (var y = 0; y < kept.Height; y++)
            all.Slice((kept.Y + y) * width + kept.X, kept.Width).CopyTo(pixels.AsSpan(y * kept.Width));
        if (picture.Snow > 0)
            Snow.Lay(pixels, kept.Width, picture.Snow * scale.Y);
        return new() { Picture = picture, Kept = kept, Scale = scale, Pixels = pixels };
    }

    private void Write(BinaryWriter file)
    {
        foreach (var number in (int[])[Kept.X, Kept.Y, Kept.Width, Kept.Height])
            file.Write(number);
        file.Write(Scale.X);
        file.Write(Scale.Y);
        var packed = PixelRuns.Pack(Pixels);
        file.Write(packed.Length);
        file.Write(packed);
    }

    // Worked out in finer colours than the page has; those between two steps then become a mixture of both.
    private static void DrawSky(SKCanvas canvas, string svg, int width, int height, Vector2 scale)
    {
        using var fine = new SKBitmap(width, height, SKColorType.RgbaF16, SKAlphaType.Premul);
        using (var fineCanvas = new SKCanvas(fine))
            DrawSvg(fineCanvas, svg, scale);
        using var mix = new SKPaint { IsDither = true };
        canvas.DrawBitmap(fine, 0, 0, SKSamplingOptions.Default, mix);
    }

    private static void DrawSvg(SKCanvas canvas, string text, Vector2 scale)
    {
        using var svg = new SKSvg();
        var drawing = svg.FromSvg(text) ?? throw new InvalidDataException("this is no SVG drawing");
        canvas.Save();
        canvas.Scale(scale.X, scale.Y);
        canvas.DrawPicture(drawing);
        canvas.Restore();
    }

    // One empty pixel stays around the picture, so that its edge is smooth when it is drawn larger.
    private static PixelArea? Trim(ReadOnlySpan<uint> pixels, int width, int height)
    {
        int left = width, top = -1, right = 0, bottom = 0;
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            if (top < 0)
                top = y;
            bottom = y + 1;
            left = Math.Min(left, first);
            right = Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1);
        }

        if (top < 0)
            return null;
        (left, top) = (Math.Max(0, left - 1), Math.Max(0, top - 1));
        return new(left, top, Math.Min(width, right + 1) - left, Math.Min(height, bottom + 1) - top);
    }
}
