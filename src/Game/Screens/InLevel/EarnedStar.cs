using System.Numerics;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The highest of the stars that the score has just reached.</summary>
/// <param name="Number">Counted from 1.</param>
/// <param name="Place">Where it stands on the bar, in the world.</param>
public sealed record EarnedStar(int Number, Vector2 Place)
{
    /// <summary>
    /// Seconds until sparks fly where they are about to light up. Whoever lets a star fly there adds to them.
    /// </summary>
    public double SparksAfter { get; set; }
}
