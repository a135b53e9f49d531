namespace Marrowbloom.Engine.Drawing;

/// <summary>One texture that quads are drawn from. A renderer loads it once and then asks for the rows that changed.</summary>
public abstract class TexturePage
{
    public abstract int Width { get; }

    public abstract int Height { get; }

    /// <summary>Whether its pictures may be drawn much smaller than they are, so that the texture needs smaller copies.</summary>
    public virtual bool IsScaled => false;

    /// <summary>The pixels, premultiplied, four bytes each (red, green, blue, alpha), rows from the top.</summary>
    public abstract byte[] LoadPixels();

    /// <summary>Which rows changed since this was last asked; none on pages that are made once.</summary>
    public virtual (int First, int Count) TakeChangedRows() => default;
}
