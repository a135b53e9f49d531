using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Particles;

/// <summary>
/// How a handful of small pictures flies: crumbs, sparks, petals, stars. Distances are units of the effect, times
/// seconds, angles degrees from the right, counter-clockwise. Each pair is a range that chance picks from.
/// </summary>
public sealed record Spray
{
    /// <summary>Pictures by path; each particle takes one of them.</summary>
    public required IReadOnlyList<string> Pictures { get; init; }

    public int Count { get; init; } = 12;

    /// <summary>Seconds from the first particle to the last; 0: all at once.</summary>
    public float Over { get; init; }

    /// <summary>Each particle flies again and again, for as long as the effect lives.</summary>
    public bool Loops { get; init; }

    public float Delay { get; init; }

    public (float From, float To) Life { get; init; } = (0.5f, 0.8f);

    public (float From, float To) Speed { get; init; } = (1, 3);

    public (float From, float To) Angle { get; init; } = (0, 360);

    /// <summary>They begin anywhere in this box around the spray's place.</summary>
    public Vector2 Area { get; init; }

    public Vector2 Gravity { get; init; }

    /// <summary>How much of its speed a particle loses in a second, as a rate; 0: none.</summary>
    public float Drag { get; init; }

    /// <summary>Width and height of a particle.</summary>
    public (float From, float To) Size { get; init; } = (0.2f, 0.4f);

    /// <summary>What its size has grown to at its end.</summary>
    public float Growth { get; init; } = 1;

    /// <summary>Degrees a second.</summary>
    public (float From, float To) Spin { get; init; }

    /// <summary>The share of its life from which on a particle fades away.</summary>
    public float FadesFrom { get; init; } = 0.6f;

    public Colour Colour { get; init; } = Colour.White;

    /// <summary>Adds its colours to what is behind it.</summary>
    public bool IsLight { get; init; }
}
