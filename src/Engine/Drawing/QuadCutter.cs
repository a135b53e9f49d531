using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>Cuts away what of a quad lies outside a box, so that clipping costs no batch.</summary>
internal static class QuadCutter
{
    // a quad cut by four edges has at most eight corners
    public const int MostCorners = 8;

    /// <summary>Cuts the quad in place and returns how many corners it has left.</summary>
    public static int Cut(Span<Vertex> corners, in Box box)
    {
        Span<Vertex> kept = stackalloc Vertex[MostCorners];
        var count = 4;
        for (var edge = 0; edge < 4 && count > 0; edge++)
        {
            var keptCount = 0;
            for (var i = 0; i < count; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % count]);
                var (inside, next) = (Inside(from.Place, edge, box), Inside(to.Place, edge, box));
                if (inside >= 0)
                    kept[keptCount++] = from;
                if (inside >= 0 != next >= 0)
                    kept[keptCount++] = Between(from, to, inside / (inside - next));
            }

            count = keptCount;
            kept[..count].CopyTo(corners);
        }

        return count;
    }

    private static float Inside(Vector2 place, int edge, in Box box) => edge switch
    {
        0 => place.X - box.Least.X,
        1 => box.Most.X - place.X,
        2 => place.Y - box.Least.Y,
        _ => box.Most.Y - place.Y,
    };

    private static Vertex Between(in Vertex from, in Vertex to, float share)
    {
        var colour = from.Colour;
        if (colour != to.Colour)
        {
            colour = 0;
            for (var bits = 0; bits < 32; bits += 8)
                colour |= (uint)float.Lerp((from.Colour >> bits) & 0xFF, (to.Colour >> bits) & 0xFF, share) << bits;
        }

        return new Vertex(
            Vector2.Lerp(from.Place, to.Place, share), Vector2.Lerp(from.Texture, to.Texture, share), colour);
    }
}
