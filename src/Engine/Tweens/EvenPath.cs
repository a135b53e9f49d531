/*
 * Samples a smooth curve once, in the constructor, and notes how far along it each sample lies. At
 * then looks up a distance instead of a curve parameter, so equal shares cover equal ways however
 * unevenly the given points are spaced.
 */
using System.Numerics;

namespace Marrowbloom.Engine.Tweens;

/// <summary>A Catmull-Rom curve through given points, walked at even speed.</summary>
public sealed class EvenPath
{
    private const int PiecesPerSpan = 16;

    private readonly Vector2[] _points;
    /// <summary>
    /// The way from the start to the point of the same index; it never falls, as the binary search
    /// needs.
    /// </summary>
    private readonly float[] _lengths;

    public EvenPath(params IReadOnlyList<Vector2> through)
    {
        if (through.Count < 2)
            throw new ArgumentException("a path needs two points", nameof(through));
        _points = new Vector2[(through.Count - 1) * PiecesPerSpan + 1];
        _lengths = new float[_points.Length];
        for (var i = 0; i < _points.Length; i++)
        {
            // The last sample belongs to the span before it, at t = 1: with three points, i = 32
            // gives span 1, not 2.
            var span = Math.Min(i / PiecesPerSpan, through.Count - 2);
            _points[i] = Curve(through, span, (i - span * PiecesPerSpan) / (float)PiecesPerSpan);
            if (i > 0)
                _lengths[i] = _lengths[i - 1] + Vector2.Distance(_points[i - 1], _points[i]);
        }
    }

    public float Length => _lengths[^1];

    /// <summary>The point at this share of the way.</summary>
    public Vector2 At(float share)
    {
        var along = Math.Clamp(share, 0, 1) * Length;
        var next = Array.BinarySearch(_lengths, along);
        if (next >= 0)
            return _points[next];
        // Without an exact hit the search returns the complement of the first greater length's
        // index.
        next = Math.Min(~next, _points.Length - 1);
        if (next == 0)
            return _points[0];
        var piece = _lengths[next] - _lengths[next - 1];
        // Points that coincide leave a piece of no length, which must not divide.
        return piece <= 0
            ? _points[next]
            : Vector2.Lerp(_points[next - 1], _points[next], (along - _lengths[next - 1]) / piece);
    }

    private static Vector2 Curve(IReadOnlyList<Vector2> through, int span, float t)
    {
        // The ends have no outer neighbour, so the end point stands in for it.
        var a = through[Math.Max(span - 1, 0)];
        var b = through[span];
        var c = through[span + 1];
        var d = through[Math.Min(span + 2, through.Count - 1)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t)
            + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}
