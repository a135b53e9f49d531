using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>
/// Unpacks pages as textures take them: strip by strip, since whole ones would fill the memory, each with its smaller
/// copies.
/// </summary>
/// <param name="stripRows">
/// The height of a strip. A power of two, so that strips can be halved; smaller copies than those are never seen.
/// </param>
internal sealed class PageStrips(int stripRows = 128)
{
    private byte[] _strip = [];

    /// <summary>A part of one of the texture's copies. Its pixels hold until the next one is read.</summary>
    public readonly record struct Strip(int Level, Rectangle Place, byte[] Pixels)
    {
        public int Length => Place.Width * Place.Height * 4;
    }

    /// <param name="page">What is read.</param>
    /// <param name="isHalved">Whether the largest copy has half the page's pixels each way.</param>
    public IEnumerable<Strip> Read(TexturePage page, bool isHalved)
    {
        MakeRoom(page);
        using var pixels = page.OpenPixels();
        for (var row = 0; row < page.Height; row += stripRows)
        {
            var place = new Rectangle(0, row, page.Width, Math.Min(stripRows, page.Height - row));
            pixels.Read(_strip.AsSpan(0, place.Width * place.Height * 4));
            for (var level = isHalved ? -1 : 0; place is { Width: > 0, Height: > 0 }; level++)
            {
                if (level >= 0)
                    yield return new Strip(level, place, _strip);
                if (!page.IsScaled)
                    break;
                // Each copy is made of the one before, in place: it is read faster than it is written.
                Halve(MemoryMarshal.Cast<byte, uint>(_strip.AsSpan()), place.Width, place.Height);
                place = new Rectangle(0, place.Y / 2, place.Width / 2, place.Height / 2);
            }
        }
    }

    /// <summary>Some rows of a page that changes and has no smaller copies.</summary>
    public IEnumerable<Strip> ReadRows(TexturePage page, int first, int count)
    {
        MakeRoom(page);
        for (var row = first; row < first + count; row += stripRows)
        {
            var strip = new Strip(0, new(0, row, page.Width, Math.Min(stripRows, first + count - row)), _strip);
            page.ReadRows(row, _strip.AsSpan(0, strip.Length));
            yield return strip;
        }
    }

    private void MakeRoom(TexturePage page)
    {
        if (_strip.Length < page.Width * stripRows * 4)
            _strip = new byte[page.Width * stripRows * 4];
    }

    // The mean of four pixels, two colours at a time. PERF: compiled well at once, since the first picture waits for
    // it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(Span<uint> pixels, int width, int height)
    {
        const uint Half = 0x00FF00FF;
        var to = 0;
        for (var y = 0; y < height / 2; y++)
        {
            for (var x = 0; x < width / 2; x++)
            {
                var at = y * 2 * width + x * 2;
                uint a = pixels[at], b = pixels[at + 1], c = pixels[at + width], d = pixels[at + width + 1];
                var low = (a & Half) + (b & Half) + (c & Half) + (d & Half) + 0x00020002;
                var high = (a >> 8 & Half) + (b >> 8 & Half) + (c >> 8 & Half) + (d >> 8 & Half) + 0x00020002;
                pixels[to++] = (low >> 2 & Half) | ((high >> 2 & Half) << 8);
            }
        }
    }
}
