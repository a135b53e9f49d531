namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>Some bars with their chords and what each part plays in them. A line with fewer bars goes round.</summary>
internal sealed class Section(IReadOnlyList<Chord[]> bars)
{
    /// <summary>The chords of each bar, which share it equally.</summary>
    public IReadOnlyList<Chord[]> Bars { get; } = bars;

    public Dictionary<string, IReadOnlyList<Word[]>> Lines { get; init; } = [];
}
