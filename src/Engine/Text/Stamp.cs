namespace Marrowbloom.Engine.Text;

/// <summary>A drawn letter: how much of each pixel it covers.</summary>
internal sealed class Stamp(int left, int top, int width, int height)
{
    private const float Far = 1e10f;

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
        var squares = new float[grown.Cover.Length];
        Array.Fill(squares, Far);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // a pixel that is covered by half has the letter's edge in its middle
                var away = Math.Max(0, 0.5f - Cover[y * width + x] / 255f);
                if (away < 0.5f)
                    squares[(y + margin) * grown.Width + x + margin] = away * away;
            }
        }

        var lengths = new DistanceLine(Math.Max(grown.Width, grown.Height));
        for (var x = 0; x < grown.Width; x++)
            lengths.Spread(squares, x, grown.Width, grown.Height);
        for (var y = 0; y < grown.Height; y++)
            lengths.Spread(squares, y * grown.Width, 1, grown.Width);
        for (var i = 0; i < squares.Length; i++)
            grown.Cover[i] = (byte)(Math.Clamp(reach + 0.5f - MathF.Sqrt(squares[i]), 0, 1) * 255);
        return grown;
    }
}
