namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// One texture that quads are drawn from. A renderer loads it once and then asks for the rows that changed.
/// </summary>
public abstract class TexturePage
{
    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>
    /// Whether its pictures may be drawn much smaller than they are, so that the texture needs smaller copies.
    /// </summary>
    public virtual bool IsScaled => false;

    /// <summary>The pixels, premultiplied, four bytes each (red, green, blue, alpha), rows from the top.</summary>
    public abstract byte[] LoadPixels();

    /// <summary>The same pixels, to be read some rows at a time.</summary>
    public virtual IPixelReader OpenPixels() => ReaderOf(LoadPixels());

    /// <summary>Which rows changed since this was last asked; none on pages that are made once.</summary>
    public virtual (int First, int Count) TakeChangedRows() => default;

    /// <summary>The pixels of some rows of a page that changes.</summary>
    public virtual void ReadRows(int first, Span<byte> pixels) =>
        LoadPixels().AsSpan(first * Width * 4, pixels.Length).CopyTo(pixels);

    private protected static IPixelReader ReaderOf(byte[] pixels) => new LoadedPixels(pixels);

    private sealed class LoadedPixels(byte[] pixels) : IPixelReader
    {
        private int _next;

        public void Read(Span<byte> next)
        {
            pixels.AsSpan(_next, next.Length).CopyTo(next);
            _next += next.Length;
        }

        public void Dispose()
        {
        }
    }
}
