namespace Marrowbloom.Engine.Sound;

/// <summary>
/// An effect or a piece of music by name. All of this is known from the packaged index, so rules may ask for a
/// length where nothing is heard. There is at least one take.
/// </summary>
public sealed class SoundClip(string name, bool loops, IReadOnlyList<SoundTake> takes)
{
    public string Name { get; } = name;

    public bool Loops { get; } = loops;

    public IReadOnlyList<SoundTake> Takes { get; } = takes;

    /// <summary>
    /// Whether its takes are variants of one another, of which each start plays the next. Else they are made to be heard
    /// in a run, and each run begins with the first.
    /// </summary>
    public bool Varies { get; init; }

    /// <summary>Seconds that the first take lasts.</summary>
    public double Length => Takes[0].Length;
}
