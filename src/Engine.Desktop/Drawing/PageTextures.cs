using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>
/// A texture for each page that was drawn: made on first use, then kept up with the rows that change. When all together take
/// more than their room, those that were not drawn for longest go; they are made anew if they are needed again.
/// </summary>
internal sealed class PageTextures(GraphicsDevice device) : IDisposable
{
    // Enough for a level or for the map with all that is seen there, not for both.
    private const long Room = 144 << 20;

    // Pages are read strip by strip: whole ones would fill the memory. A power of two, so that strips can be halved; smaller
    // copies than those are never seen.
    private const int StripRows = 128;

    private readonly Dictionary<TexturePage, Entry> _textures = [];
    private byte[] _strip = [];
    private long _size;
    private int _picture;

    private sealed record Entry(Texture2D Texture, long Size, bool IsHalved)
    {
        public int LastDrawn { get; set; }
    }

    /// <param name="page">What is drawn from.</param>
    /// <param name="isSmall">Whether it is drawn so small now that half its pixels each way will do.</param>
    public Texture2D Get(TexturePage page, bool isSmall)
    {
        var (first, count) = page.TakeChangedRows();
        if (_textures.TryGetValue(page, out var entry) && entry.IsHalved && !isSmall)
        {
            Drop(page, entry);
            entry = null;
        }

        if (entry is null)
        {
            _textures[page] = entry = Make(page, isSmall);
            _size += entry.Size;
        }
        else if (count > 0)
        {
            var rows = new Rectangle(0, first, page.Width, count);
            entry.Texture.SetData(0, rows, page.LoadPixels(), first * page.Width * 4, count * page.Width * 4);
        }

        entry.LastDrawn = _picture;
        return entry.Texture;
    }

    /// <summary>To be called after each picture; makes room if it needs to.</summary>
    public void EndPicture()
    {
        while (_size > Room)
        {
            var (page, oldest) = _textures.MinBy(texture => texture.Value.LastDrawn);
            if (oldest.LastDrawn == _picture) break;
            Drop(page, oldest);
        }
        _picture++;
    }

    public void Dispose()
    {
        foreach (var entry in _textures.Values)
            entry.Texture.Dispose();
        _textures.Clear();
    }

    private void Drop(TexturePage page, Entry entry)
    {
        entry.Texture.Dispose();
        _size -= entry.Size;
        _textures.Remove(page);
    }

    private Entry Make(TexturePage page, bool isHalved)
    {
        var (width, height) = isHalved ? (page.Width / 2, page.Height / 2) : (page.Width, page.Height);
        var texture = new Texture2D(device, width, height, page.IsScaled, SurfaceFormat.Color);
        if (_strip.Length < page.Width * StripRows * 4)
            _strip = new byte[page.Width * StripRows * 4];
        using var pixels = page.OpenPixels();
        for (var row = 0; row < page.Height; row += StripRows)
        {
            var rows = Math.Min(StripRows, page.Height - row);
            pixels.Read(_strip.AsSpan(0, page.Width * rows * 4));
            SetStrip(texture, new Rectangle(0, row, page.Width, rows), isHalved ? -1 : 0);
        }
        var size = width * height * 4L;
        return new(texture, page.IsScaled ? size * 4 / 3 : size, isHalved);
    }

    private void SetStrip(Texture2D texture, Rectangle place, int level)
    {
        for (; level < texture.LevelCount && place is { Width: > 0, Height: > 0 }; level++)
        {
            if (level >= 0)
                texture.SetData(level, place, _strip, 0, place.Width * place.Height * 4);
            // Each copy is made of the one before, in place: it is read faster than it is written.
            Halve(MemoryMarshal.Cast<byte, uint>(_strip.AsSpan()), place.Width, place.Height);
            place = new Rectangle(0, place.Y / 2, place.Width / 2, place.Height / 2);
        }
    }

    // The mean of four pixels, two colours at a time. PERF: compiled well at once, since the first picture waits for it.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(Span<uint> pixels, int width, int height)
    {
        const uint Half = 0x00FF00FF;
        var to = 0;
        for (var y = 0; y < height / 2; y++)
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
