using System.Numerics;

namespace Marrowbloom.Game.Map.Arrival;

/// <summary>The bend on which the player's frame travels from one level to the next.</summary>
internal readonly struct EpisodeFrameCurve
{
    private const float Bulge = 1.5f;

    private readonly Vector2 _p0;
    private readonly Vector2 _p1;
    private readonly Vector2 _p2;
    private readonly Vector2 _p3;

    public EpisodeFrameCurve(Vector2 from, Vector2 to)
    {
        var way = (to - from) * new Vector2(0.25f, 0.5f);
        _p0 = from;
        _p1 = from + way - new Vector2(0, 10);
        _p2 = to + new Vector2(-way.X, way.Y + 10);
        _p3 = to;
    }

    public Vector2 At(float share)
    {
        var (t, rest) = (Math.Clamp(share, 0, 1), 1 - Math.Clamp(share, 0, 1));
        return _p0 * (rest * rest * rest) + _p1 * (3 * rest * rest * t) + _p2 * (3 * rest * t * t) + _p3 * (t * t * t)
            + new Vector2(Bulge * MathF.Sin(MathF.PI * t));
    }
}
