using System.Runtime.InteropServices;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Pixel.Tests.Drawing;

/// <summary>A square page of upright lines, white and black in turn, that counts how often it was read.</summary>
internal sealed class LargePage(int size, bool isScaled) : TexturePage
{
    public int Loads { get; private set; }

    public override int Width => size;

    public override int Height => size;

    public override bool IsScaled => isScaled;

    public override byte[] LoadPixels()
    {
        Loads++;
        var pixels = new byte[size * size * 4];
        MemoryMarshal.Cast<byte, ulong>(pixels.AsSpan()).Fill(0xFF000000FFFFFFFF);
        return pixels;
    }
}
