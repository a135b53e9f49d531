using System.Numerics;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Board.View;

/// <summary>
/// One way to fly: straight from start to end, plus a bend that is largest half-way. <see cref="Curves"/> has them all.
/// </summary>
/// <param name="Seconds">How long it takes.</param>
/// <param name="BendX">The range from which the bend to the right is drawn, in <see cref="Unit"/>s.</param>
/// <param name="BendY">The same upwards.</param>
internal sealed record Curve(double Seconds, (float Least, float Most) BendX, (float Least, float Most) BendY)
{
    /// <summary>Cells for each unit of a bend.</summary>
    public const float Unit = 1 / 0.6875f;

    /// <summary>The flyer turns along its way, and by so many degrees more; nothing: it stays upright.</summary>
    public float? Turn { get; init; }

    /// <summary>Takes the place of <see cref="BendX"/> on a wide screen.</summary>
    public float? WideBendX { get; init; }

    /// <summary>On a way to the left the bend is mirrored.</summary>
    public bool Mirrors { get; init; }

    /// <summary>How much larger the flyer is half-way.</summary>
    public float Growth { get; init; } = 0.2f;

    /// <summary>How much smaller it is at the end.</summary>
    public float Shrinks { get; init; }

    /// <summary>The effects that play where it lands.</summary>
    public IReadOnlyList<string> Splashes { get; init; } = [];

    /// <summary>Where a flyer is after this share of its time.</summary>
    public static Vector2 At(Vector2 from, Vector2 to, Vector2 bend, float share) =>
        Vector2.Lerp(from, to, share) + bend * MathF.Sin(share * MathF.PI);

    /// <summary>Draws the bend of one flight, in cells.</summary>
    public Vector2 DrawBend(Vector2 from, Vector2 to, bool isWide, RandomStream chance)
    {
        var across = isWide && WideBendX is { } wide ? wide : chance.Next(BendX.Least, BendX.Most);
        return new Vector2(Mirrors && from.X > to.X ? -across : across, chance.Next(BendY.Least, BendY.Most)) * Unit;
    }
}
