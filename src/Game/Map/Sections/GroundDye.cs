using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Game.Map.Sections;

/// <summary>
/// Puts a season's colours on the ground of a section, which is drawn but once: named colours are exchanged, and what
/// lies between them moves along with the nearest.
/// </summary>
internal sealed class GroundDye
{
    private const int KnownBits = 13;

    // colours farther off than this keep what they are
    private const float Reach = 0.008f;

    private readonly (Vector3 From, Vector3 Way)[] _moves;

    // PERF: a stretch has some 2500 colours in 400,000 pixels. Each place holds one with what became of it; another
    // thread that dyes the same ground may read and write here as well.
    private ulong[]? _known;

    public GroundDye(IEnumerable<(string From, string To)> colours) =>
        _moves = [.. colours.Select(pair => (From: Read(pair.From), To: Read(pair.To)))
            .Select(pair => (pair.From, pair.To - pair.From))];

    /// <summary>The picture in the new colours. In spring there are none.</summary>
    public Sprite On(Sprite ground) => _moves.Length == 0 ? ground : ground.On(ground.Page.Dyed(Apply));

    private static Vector3 Read(string colour) => Lab.Of(Colour.Hex(colour).Premultiply());

    private void Apply(Span<uint> pixels)
    {
        var known = _known ??= new ulong[1 << KnownBits];
        for (var i = 0; i < pixels.Length;)
        {
            var pixel = pixels[i];
            var dyed = Look(known, pixel & 0xFFFEFEFE); // nobody sees the rest, and far fewer are new
            do
                pixels[i++] = dyed;
            while (i < pixels.Length && pixels[i] == pixel);
        }
    }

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
        const float Same = 1e-5f;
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
