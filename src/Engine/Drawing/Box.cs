using System.Numerics;

namespace Marrowbloom.Engine.Drawing;

/// <summary>An upright rectangle from its least to its greatest corner.</summary>
public readonly record struct Box(Vector2 Least, Vector2 Most)
{
    public Vector2 Size => Most - Least;

    public Vector2 Middle => (Least + Most) / 2;

    public static Box Around(Vector2 a, Vector2 b, Vector2 c, Vector2 d) => new(
        Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
        Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));

    public bool Contains(Vector2 point) =>
        point.X >= Least.X && point.Y >= Least.Y && point.X <= Most.X && point.Y <= Most.Y;

    public bool Contains(in Box other) => Contains(other.Least) && Contains(other.Most);

    public bool Touches(in Box other) =>
        other.Most.X > Least.X && other.Most.Y > Least.Y && other.Least.X < Most.X && other.Least.Y < Most.Y;

    public Box Shared(in Box other) => new(Vector2.Max(Least, other.Least), Vector2.Min(Most, other.Most));

    public Box Grown(Vector2 by) => new(Least - by, Most + by);

    /// <summary>The upright rectangle around this one once the matrix has moved and turned it.</summary>
    public Box Under(in Matrix3x2 matrix) => Around(
        Vector2.Transform(Least, matrix),
        Vector2.Transform(new Vector2(Most.X, Least.Y), matrix),
        Vector2.Transform(Most, matrix),
        Vector2.Transform(new Vector2(Least.X, Most.Y), matrix));
}
