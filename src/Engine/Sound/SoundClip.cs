namespace Marrowbloom.Engine.Sound;

/// <summary>
/// An effect or a piece of music by name. All of this is known from the packaged index, so rules may ask for a
/// length where nothing is heard. Takes are variants of one sound; there is at least one.
/// </summary>
public sealed class SoundClip(string name, bool loops, IReadOnlyList<SoundTake> takes)
{
    public string Name { get; } = name;

    public bool Loops { get; } = loops;

    public IReadOnlyList<SoundTake> Takes { get; } = takes;

    /// <summary>Seconds that the first take lasts.</summary>
    public double Length => Takes[0].Length;
}
