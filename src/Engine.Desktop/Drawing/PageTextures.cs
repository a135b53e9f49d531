using Marrowbloom.Engine.Drawing;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop.Drawing;

/// <summary>
/// A texture for each page that was drawn: made on first use, then kept up with the rows that change. When all together
/// take more than their room, those that were not drawn for longest go; they are made anew if they are needed again.
/// </summary>
internal sealed class PageTextures(GraphicsDevice device, PagesAhead? ahead) : IDisposable
{
    // Enough for the map and a level with all that is seen there: else each tap on Play would wait for 50 MB.
    private const long Room = 192 << 20;

    // a texture up to this size that was not drawn for so many pictures may be given to another page
    private const long LargestSpare = 6 << 20;
    private const int SpareAfter = 20;

    // of a page that is expected: little enough that no picture is late for it
    private const int BandsAfterPicture = 4;

    private readonly Dictionary<TexturePage, Entry> _textures = [];
    private readonly PageStrips _strips = new();
    private ComingPage? _coming;
    private long _size;
    private int _picture;

    /// <summary>Bytes of all textures that pictures had to wait for.</summary>
    public long Made { get; private set; }

    private sealed record Entry(Texture2D Texture, long Size, int PageHeight, bool IsHalved)
    {
        public int LastDrawn { get; set; }
    }

    /// <param name="page">What is drawn from.</param>
    /// <param name="isSmall">Whether it is drawn so small now that half its pixels each way will do.</param>
    public Texture2D Get(TexturePage page, bool isSmall)
    {
        var (first, count) = page.TakeChangedRows();
        if (_textures.TryGetValue(page, out var entry)
            && ((entry.IsHalved && !isSmall) || entry.PageHeight != page.Height))
        {
            Drop(page, entry);
            entry = null;
        }

        if (entry is null)
        {
            if (_coming?.Page == page)
            {
                // it comes too late to be whole, but the rest of it is less than all
                while (_coming.Fill())
                    continue;
                return Arrive().Texture;
            }

            entry = Make(page, isSmall);
            Add(page, entry);
            Made += entry.Size;
        }
        else if (count > 0)
            Fill(entry.Texture, _strips.ReadRows(page, first, count));

        entry.LastDrawn = _picture;
        return entry.Texture;
    }

    /// <summary>
    /// To be called after each picture; makes room if it needs to, and brings the expected pages a little nearer.
    /// </summary>
    public void EndPicture(ReadOnlySpan<(TexturePage Page, float Scale)> expected)
    {
        foreach (var (page, scale) in expected)
        {
            if (_textures.TryGetValue(page, out var entry))
                entry.LastDrawn = _picture;
            else
                _coming ??= Begin(page, isHalved: page.IsScaled && scale <= Renderer.SmallScale);
        }

        // once the first band is there, those behind it take no time to speak of
        for (var i = 0; i < BandsAfterPicture && (i > 0 ? _coming is not null : _coming?.IsNextReady == true); i++)
        {
            if (!_coming!.Fill())
                Arrive();
        }

        while (_size > Room)
        {
            var (page, oldest) = _textures.MinBy(texture => texture.Value.LastDrawn);
            if (oldest.LastDrawn == _picture)
                break;
            Drop(page, oldest);
        }
        _picture++;
    }

    public void Dispose()
    {
        _coming?.Dispose();
        foreach (var entry in _textures.Values)
            entry.Texture.Dispose();
        _textures.Clear();
    }

    private static void Fill(Texture2D texture, IEnumerable<PageStrips.Strip> strips)
    {
        foreach (var strip in strips)
            texture.SetData(strip.Level, strip.Place, strip.Pixels, 0, strip.Length);
    }

    private void Drop(TexturePage page, Entry entry)
    {
        entry.Texture.Dispose();
        _size -= entry.Size;
        _textures.Remove(page);
    }

    // PERF: making a texture costs twice as much as filling it, and a scrolling map asks for one like the last.
    private Texture2D? TakeSpare(int width, int height)
    {
        foreach (var (page, entry) in _textures)
        {
            if (!page.IsScaled || entry.Size > LargestSpare || _picture - entry.LastDrawn < SpareAfter
                || entry.Texture.Width != width || entry.Texture.Height != height)
                continue;
            _size -= entry.Size;
            _textures.Remove(page);
            return entry.Texture;
        }

        return null;
    }

    private Entry Make(TexturePage page, bool isHalved)
    {
        var texture = MakeTexture(page, isHalved);
        Fill(texture, ahead?.Take(page, isHalved) ?? _strips.Read(page, isHalved));
        return EntryOf(page, texture, isHalved);
    }

    private ComingPage Begin(TexturePage page, bool isHalved) => new(page, MakeTexture(page, isHalved), isHalved);

    private Entry Arrive()
    {
        var (page, texture, isHalved) = (_coming!.Page, _coming.Texture, _coming.IsHalved);
        _coming = null;
        var entry = EntryOf(page, texture, isHalved);
        Add(page, entry);
        return entry;
    }

    private void Add(TexturePage page, Entry entry)
    {
        entry.LastDrawn = _picture;
        _textures[page] = entry;
        _size += entry.Size;
    }

    private Texture2D MakeTexture(TexturePage page, bool isHalved)
    {
        var (width, height) = isHalved ? (page.Width / 2, page.Height / 2) : (page.Width, page.Height);
        return (page.IsScaled ? TakeSpare(width, height) : null)
            ?? new Texture2D(device, width, height, page.IsScaled, SurfaceFormat.Color);
    }

    private static Entry EntryOf(TexturePage page, Texture2D texture, bool isHalved)
    {
        var size = texture.Width * texture.Height * 4L;
        return new(texture, page.IsScaled ? size * 4 / 3 : size, page.Height, isHalved);
    }
}
