namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>A chord as a score names it: F, Dm7, Bb/F. Pitches are semitones from F, octaves do not count.</summary>
/// <param name="Root">Its root.</param>
/// <param name="Bass">What the bass plays.</param>
/// <param name="Tones">Semitones of the third, the fifth and the seventh above the root.</param>
internal sealed record Chord(int Root, int Bass, int[] Tones)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [4, 7, 12],
        ["m"] = [3, 7, 12],
        ["7"] = [4, 7, 10],
        ["m7"] = [3, 7, 10],
        ["M7"] = [4, 7, 11],
    };

    public static Chord Read(string text)
    {
        var bass = text.Split('/');
        var root = Note.ReadClass(bass[0], out var kind);
        if (bass.Length > 2 || !Kinds.TryGetValue(kind, out var tones))
            throw new SourceException($"'{text}' is no chord");
        if (bass.Length == 1)
            return new Chord(root, root, tones);
        var low = Note.ReadClass(bass[1], out var rest);
        return rest == "" ? new Chord(root, low, tones) : throw new SourceException($"'{text}' is no chord");
    }

    /// <summary>The tone that a score calls 0 (bass), 1 (root), 3, 5 or 7, in the octave that starts at
    /// <paramref name="low"/>. What the chord lacks is its root an octave up.</summary>
    public int Tone(int name, int low)
    {
        if (name == 0)
            return From(low, Bass);
        var above = Interval(name);
        return above == 12 ? From(low, Root) + 12 : From(low, Root + above);
    }

    /// <summary>The tone 1, 3, 5 or 7 counted up from the root, which lies in the octave that starts at
    /// <paramref name="low"/>.</summary>
    public int Above(int name, int low) => From(low, Root) + Interval(name);

    private int Interval(int name) => name == 1 ? 0 : Tones[(name - 3) / 2];

    private static int From(int low, int pitch) => low + ((pitch - low) % 12 + 12) % 12;
}
