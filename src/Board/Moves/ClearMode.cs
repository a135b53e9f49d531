namespace Marrowbloom.Board.Moves;

/// <summary>How a clearing pass goes through its cells.</summary>
/// <param name="Stagger">Seconds from one cell to the next.</param>
/// <param name="IsGathered">The pieces have flown together for a power: they are counted and just go.</param>
/// <param name="IsLight">Splashes are light, however few cells there are.</param>
internal readonly record struct ClearMode(double Stagger = 0, bool IsGathered = false, bool IsLight = false)
{
    public static readonly ClearMode AtOnce = default;

    public static readonly ClearMode Gathered = new(IsGathered: true);

    /// <summary>The line of a rocket from the panel.</summary>
    public static readonly ClearMode Lightly = new(IsLight: true);

    /// <summary>Powers that fire one after another.</summary>
    public static readonly ClearMode OneByOne = new(Stagger: 0.15);

    /// <summary>The powers of the end bonus, faster still.</summary>
    public static readonly ClearMode Bonus = new(Stagger: 0.07);
}
