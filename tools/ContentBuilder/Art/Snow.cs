namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// Lets snow lie on the upper edges of a picture: thick where they are flat, none where they are steep, and never more
/// than a part of what bears it.
/// </summary>
internal static class Snow
{
    private const uint Solid = 100;
    private const float MostOfBody = .42f;

    // its outline, its light and its shaded foot
    private const uint Line = 0xFFD0A583;
    private const uint Light = 0xFFFFFFFF;
    private const uint Shade = 0xFFF7E3CC;
    private const uint Foot = 0xFFE4BE9C;

    /// <param name="pixels">The picture, row by row.</param>
    /// <param name="width">Pixels of a row.</param>
    /// <param name="thick">Pixels of snow on a level edge.</param>
    public static void Lay(Span<uint> pixels, int width, float thick)
    {
        var line = thick * .27f;
        var (depth, top, cap) = (new int[width], new int[width], new float[width]);
        for (var y = 0; y < pixels.Length / width; y++)
        {
            var row = pixels.Slice(y * width, width);
            for (var x = 0; x < width; x++)
            {
                var alpha = row[x] >> 24;
                if (alpha < Solid)
                    depth[x] = 0;
                if (alpha == 0)
                    continue;
                if (depth[x]++ == 0)
                {
                    var lies = thick * Flatness(x, y) * Waves(x / thick);
                    (top[x], cap[x]) = (y, Math.Min(lies, MostOfBody * Body(pixels[(y * width + x)..])));
                }

                if (depth[x] > cap[x] || cap[x] < line * 1.5f)
                    continue;
                var left = cap[x] - depth[x];
                var colour = depth[x] <= line ? Line : left < thick * .15f ? Foot : left < thick * .38f ? Shade : Light;
                row[x] = Faded(colour, alpha);
            }
        }

        // pixels from here down to where the picture is clear again
        int Body(ReadOnlySpan<uint> below)
        {
            var height = 0;
            while (height * width < below.Length && below[height * width] >> 24 > 0)
                height++;
            return height;
        }

        // how little the edge rises towards either side
        float Flatness(int x, int y)
        {
            var beside = Math.Max(2, (int)(thick * .55f));
            var rise = 0;
            foreach (var side in (ReadOnlySpan<int>)[x - beside, x + beside])
            {
                if (side >= 0 && side < width && depth[side] > 1)
                    rise = Math.Max(rise, y - top[side]);
            }

            return Math.Clamp(1.55f - rise * .55f / beside, 0, 1);
        }
    }

    // it hangs down in rounds of unlike width
    private static float Waves(float x) => .78f + .65f * MathF.Abs(MathF.Sin(x * 1.45f + .6f * MathF.Sin(x * .53f)));

    private static uint Faded(uint colour, uint alpha) => (colour & 255) * alpha / 255
        | (colour >> 8 & 255) * alpha / 255 << 8 | (colour >> 16 & 255) * alpha / 255 << 16 | alpha << 24;
}
