using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Pixel.Tests.Drawing;

/// <summary>A page of one colour that can be painted over, row by row.</summary>
internal sealed class PlainPage : TexturePage
{
    private readonly byte[] _pixels = new byte[4 * 4 * 4];
    private (int First, int Count) _changed;

    public PlainPage(uint colour) => Paint(0, 4, colour);

    public override int Width => 4;

    public override int Height => 4;

    public void Paint(int first, int count, uint colour)
    {
        for (var i = first * 4; i < (first + count) * 4; i++)
            BitConverter.TryWriteBytes(_pixels.AsSpan(i * 4), colour);
        _changed = (first, count);
    }

    public override byte[] LoadPixels() => _pixels;

    public override (int First, int Count) TakeChangedRows()
    {
        var changed = _changed;
        _changed = default;
        return changed;
    }
}
