using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Particles;

/// <summary>What an effect looks like, how long it lives and where it stands in the draw order.</summary>
/// <param name="Life">Game seconds until it goes back to its pool.</param>
/// <param name="Sprays">What flies about in it.</param>
public sealed record EffectKind(double Life, params IReadOnlyList<Spray> Sprays)
{
    public int Order { get; init; }

    /// <summary>Smaller is nearer to the viewer.</summary>
    public float Depth { get; init; }

    /// <summary>
    /// Adds what is more than sprays, once for each effect that is made. Its components hear of each showing.
    /// </summary>
    public Action<GameObject>? Build { get; init; }
}
