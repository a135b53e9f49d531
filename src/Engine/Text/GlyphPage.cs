using System.Numerics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Text;

/// <summary>
/// The page that letters are drawn onto when they are first shown. When it is full it starts anew, twice as high until
/// it is a square, and larger if the window has grown meanwhile.
/// </summary>
internal sealed class GlyphPage : TexturePage
{
    private const int WhiteSide = 4;

    private readonly Func<int> _needed;
    private int _side;
    private byte[] _cover; // one byte a pixel: letters are white, and get their colour where they are drawn
    private int _height;
    private readonly Dictionary<(Font, int Glyph, int Pixels, int Rim), Glyph> _glyphs = [];
    private readonly List<Shelf> _shelves = [];
    private int _shelvesEnd;
    private int _firstChanged;
    private int _lastChanged;

    /// <param name="side">Tells width and most height in pixels: enough for the letters of one full picture.</param>
    /// <param name="share">The share of that height to begin with: all, or a half or quarter of it.</param>
    public GlyphPage(Func<int> side, float share)
    {
        (_needed, _side) = (side, side());
        _height = (int)(_side * share);
        _cover = new byte[_side * _height];
        Clear();
    }

    public override int Width => _side;

    public override int Height => _height;

    /// <summary>Counts how often the page started anew: places from before no longer hold.</summary>
    public int Edition { get; private set; }

    /// <summary>A plain white spot, for coloured areas.</summary>
    public Vector2 White => new Vector2(WhiteSide / 2f) / Size;

    private Vector2 Size => new(_side, _height);

    public override byte[] LoadPixels()
    {
        var pixels = new byte[_cover.Length * 4];
        ReadRows(0, pixels);
        return pixels;
    }

    public override IPixelReader OpenPixels() => new RowReader(this);

    public override void ReadRows(int first, Span<byte> pixels)
    {
        var whole = MemoryMarshal.Cast<byte, uint>(pixels);
        var cover = _cover.AsSpan(first * _side, whole.Length);
        for (var i = 0; i < whole.Length; i++)
            whole[i] = cover[i] * 0x01010101u;
    }

    public override (int First, int Count) TakeChangedRows()
    {
        var changed = (_firstChanged, Math.Max(0, _lastChanged - _firstChanged));
        (_firstChanged, _lastChanged) = (_height, 0);
        return changed;
    }

    /// <summary>The letter for a text of so many quarters of a pixel, or its rim of so many quarters.</summary>
    public Glyph Get(Font font, int glyph, int quarters, int rimQuarters)
    {
        if (!_glyphs.TryGetValue((font, glyph, quarters, rimQuarters), out var found))
        {
            var stamp = font.Draw(glyph, quarters / 4f);
            if (rimQuarters > 0 && stamp.Cover.Length > 0)
                stamp = stamp.Grow(rimQuarters / 4f);
            found = Add(stamp);
            _glyphs[(font, glyph, quarters, rimQuarters)] = found;
        }

        return found;
    }

    private Glyph Add(Stamp stamp)
    {
        if (stamp.Cover.Length == 0)
            return default;

        // a clear pixel on each side keeps neighbours out when a letter is drawn turned or scaled
        var (width, height) = (Math.Min(stamp.Width + 2, _side), Math.Min(stamp.Height + 2, _side - WhiteSide - 1));
        (int X, int Y)? place;
        while ((place = Place(width, height)) is null)
            StartAnew();
        var (x, y) = place.Value;
        for (var row = 0; row < height - 2; row++)
            stamp.Cover.AsSpan(row * stamp.Width, width - 2).CopyTo(_cover.AsSpan((y + 1 + row) * _side + x + 1));

        Changed(y, y + height);
        var start = new Vector2(x, y);
        return new Glyph(
            new Vector2(stamp.Left - 1, stamp.Top - 1),
            new Vector2(width, height),
            start / Size,
            (start + new Vector2(width, height)) / Size);
    }

    // letters of about one height stand together on a shelf
    private (int X, int Y)? Place(int width, int height)
    {
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height < height || shelf.Height > height * 1.3f + 4 || shelf.End + width > _side)
                continue;
            _shelves[i] = shelf with { End = shelf.End + width };
            return (shelf.End, shelf.Top);
        }

        if (_shelvesEnd + height > _height)
            return null;
        _shelves.Add(new Shelf(_shelvesEnd, height, width));
        _shelvesEnd += height;
        return (0, _shelvesEnd - height);
    }

    private void StartAnew()
    {
        var needed = _needed();
        if (_side < needed)
            _side = _height = needed;
        else if (_height < _side)
            _height *= 2;
        if (_cover.Length < _side * _height)
            _cover = new byte[_side * _height];
        Clear();
    }

    private void Clear()
    {
        Edition++;
        _glyphs.Clear();
        _shelves.Clear();
        _shelvesEnd = WhiteSide + 1; // a clear row keeps the white out of the letters below
        Array.Clear(_cover);
        for (var row = 0; row < WhiteSide; row++)
            _cover.AsSpan(row * _side, WhiteSide).Fill(255);
        Changed(0, _height);
    }

    private void Changed(int first, int last) =>
        (_firstChanged, _lastChanged) = (Math.Min(_firstChanged, first), Math.Max(_lastChanged, last));

    private readonly record struct Shelf(int Top, int Height, int End);

    private sealed class RowReader(GlyphPage page) : IPixelReader
    {
        private int _row;

        public void Read(Span<byte> next)
        {
            page.ReadRows(_row, next);
            _row += next.Length / 4 / page.Width;
        }

        public void Dispose()
        {
        }
    }
}
