using System.Buffers;
using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// Puts a season's colours on the ground of a section, which is drawn but once: named colours are exchanged, what lies
/// between them moves along with the nearest, and the soft edge of a surface is mixed anew from what it lies between.
/// </summary>
internal sealed class GroundDye
{
    private const int KnownBits = 13;

    // colours farther off than this keep what they are
    private const float Reach = 0.008f;

    // how far from an edge the surfaces begin that it lies between, in pixels
    private const int EdgeWidth = 2;

    // What no mix of two surfaces comes nearer to is a thing of its own, as thin as an edge: 20 of 255 parts, squared.
    private const float FarOff = 400;

    private readonly (Vector3 From, Vector3 Way)[] _moves;

    // PERF: a stretch has a few thousand colours in 400,000 pixels. Each place holds one with what became of it; another
    // thread that dyes the same ground may read and write here as well.
    private ulong[]? _known;

    public GroundDye(IEnumerable<(string From, string To)> colours) =>
        _moves = [.. colours.Select(pair => (From: Read(pair.From), To: Read(pair.To)))
            .Select(pair => (pair.From, pair.To - pair.From))];

    /// <summary>The picture in the new colours. In spring there are none.</summary>
    public Sprite On(Sprite ground) => _moves.Length == 0 ? ground
        : ground.On(ground.Page.Dyed(rows => Apply(rows, ground.Page.Width), EdgeWidth + 1));

    private static Vector3 Read(string colour) => Lab.Of(Colour.Hex(colour).Premultiply());

    private void Apply(Span<uint> pixels, int width)
    {
        var lent = ArrayPool<uint>.Shared.Rent(pixels.Length);
        var drawn = lent.AsSpan(0, pixels.Length);
        pixels.CopyTo(drawn);
        var known = _known ??= new ulong[1 << KnownBits];
        for (var i = 0; i < pixels.Length;)
        {
            var pixel = pixels[i];
            var dyed = Look(known, pixel);
            do
                pixels[i++] = dyed;
            while (i < pixels.Length && pixels[i] == pixel);
        }

        for (var i = 0; i < pixels.Length; i++)
        {
            if (!IsSurface(drawn, i, width) && drawn[i] >> 24 != 0)
                pixels[i] = MixEdge(drawn, pixels, i, width);
        }

        ArrayPool<uint>.Shared.Return(lent);
    }

    // Part of something that is wider than an edge.
    private static bool IsSurface(ReadOnlySpan<uint> drawn, int i, int width)
    {
        var pixel = drawn[i];
        return (i > 0 && drawn[i - 1] == pixel || i + 1 < drawn.Length && drawn[i + 1] == pixel)
            && (i >= width && drawn[i - width] == pixel || i + width < drawn.Length && drawn[i + width] == pixel);
    }

    // An edge may have the very colour of something else. The two surfaces around it that it can be mixed from tell
    // what becomes of it. Ground is solid, and so is the mix.
    private static uint MixEdge(ReadOnlySpan<uint> drawn, ReadOnlySpan<uint> dyed, int i, int width)
    {
        Span<int> surfaces = stackalloc int[8];
        var count = 0;
        var (x, y, rows) = (i % width, i / width, drawn.Length / width);
        for (var v = Math.Max(0, y - EdgeWidth); v <= Math.Min(rows - 1, y + EdgeWidth); v++)
        {
            for (var u = Math.Max(0, x - EdgeWidth); u <= Math.Min(width - 1, x + EdgeWidth); u++)
            {
                var near = v * width + u;
                var isNew = count < surfaces.Length;
                for (var n = 0; n < count && isNew; n++)
                    isNew = drawn[surfaces[n]] != drawn[near];
                if (isNew && IsSurface(drawn, near, width))
                    surfaces[count++] = near;
            }
        }

        var (colour, mixed, least) = (Parts(drawn[i]), Parts(dyed[i]), FarOff);
        for (var a = 1; a < count; a++)
        {
            for (var b = 0; b < a; b++)
            {
                var from = Parts(drawn[surfaces[a]]);
                var way = Parts(drawn[surfaces[b]]) - from;
                var share = Math.Clamp(Vector3.Dot(colour - from, way) / way.LengthSquared(), 0, 1);
                var rest = colour - from - way * share;
                if (rest.LengthSquared() >= least)
                    continue;
                least = rest.LengthSquared();
                mixed = Vector3.Lerp(Parts(dyed[surfaces[a]]), Parts(dyed[surfaces[b]]), share) + rest;
            }
        }

        mixed = Vector3.Clamp(mixed, Vector3.Zero, new(255)) + new Vector3(0.5f);
        return (uint)mixed.X | (uint)mixed.Y << 8 | (uint)mixed.Z << 16 | 0xFF000000;
    }

    private static Vector3 Parts(uint pixel) => new(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255);

    private uint Look(ulong[] known, uint pixel)
    {
        ref var place = ref known[(pixel * 2654435761) >> (32 - KnownBits) & ((1 << KnownBits) - 1)];
        var found = place;
        if ((uint)(found >> 32) == pixel)
            return (uint)found;
        var dyed = pixel >> 24 == 0 ? pixel : Dye(pixel);
        place = (ulong)pixel << 32 | dyed;
        return dyed;
    }

    private uint Dye(uint pixel)
    {
        const float Same = 1e-7f;
        var colour = Lab.Of(pixel);
        var (way, weights) = (Vector3.Zero, 1 / (Reach * Reach));
        foreach (var (from, to) in _moves)
        {
            var distance = Vector3.DistanceSquared(from, colour) + Same;
            var weight = 1 / (distance * distance);
            way += to * weight;
            weights += weight;
        }

        return Lab.ToColour(colour + way / weights);
    }
}
