namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>A sound to be rendered: all its names, of which the first names its files, and its takes.</summary>
internal sealed record SoundEntry(
    string File, IReadOnlyList<string> Names, bool Loops, IReadOnlyList<SoundTakeSource> Takes)
{
    /// <summary>Whether each start plays the next take, however long ago the last one was.</summary>
    public bool Varies { get; init; }
}
