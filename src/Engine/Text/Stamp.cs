using System.Numerics;

namespace Marrowbloom.Engine.Text;

/// <summary>A drawn letter: how much of each pixel it covers.</summary>
internal sealed class Stamp(int left, int top, int width, int height)
{
    public int Left => left;

    public int Top => top;

    public int Width => width;

    public int Height => height;

    public byte[] Cover { get; } = new byte[width * height];

    /// <summary>The letter's rim: everything up to so many pixels away from it, the letter included.</summary>
    public Stamp Grow(float reach)
    {
        var margin = (int)MathF.Ceiling(reach) + 1;
        var grown = new Stamp(left - margin, top - margin, width + 2 * margin, height + 2 * margin);
        var side = 2 * margin + 1;
        var disc = Disc(reach, margin, out var stride);
        var depths = new float[grown.Cover.Length + stride];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (Cover[y * width + x] == 0)
                    continue;
                depths[(y + margin) * grown.Width + x + margin] = 1;
                if (IsFull(x - 1, y) && IsFull(x + 1, y) && IsFull(x, y - 1) && IsFull(x, y + 1))
                    continue;
                // the more of a pixel is covered, the farther out lies the letter's edge, and with it the rim's
                var cover = new Vector<float>(Cover[y * width + x] / 255f);
                for (var row = 0; row < side; row++)
                {
                    for (var column = 0; column < stride; column += Vector<float>.Count)
                    {
                        var place = (y + row) * grown.Width + x + column;
                        var depth = new Vector<float>(disc, row * stride + column) + cover;
                        Vector.MaxNative(depth, new Vector<float>(depths, place)).CopyTo(depths, place);
                    }
                }
            }
        }

        for (var i = 0; i < grown.Cover.Length; i++)
            grown.Cover[i] = (byte)(Math.Min(depths[i], 1) * 255);
        return grown;
    }

    // how deep within a circle each pixel lies; PERF: rows are padded to whole vectors, with what lies outside
    private static float[] Disc(float radius, int middle, out int stride)
    {
        var side = 2 * middle + 1;
        stride = (side / Vector<float>.Count + 1) * Vector<float>.Count;
        var depths = new float[side * stride];
        for (var i = 0; i < depths.Length; i++)
            depths[i] = radius - new Vector2(i % stride - middle, i / stride - middle).Length();
        return depths;
    }

    private bool IsFull(int x, int y) => x >= 0 && x < width && y >= 0 && y < height && Cover[y * width + x] == 255;
}
