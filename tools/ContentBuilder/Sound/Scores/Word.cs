namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>One word of a part's line: what begins at its place in the bar.</summary>
/// <param name="Kind">Whether anything begins.</param>
/// <param name="Tones">The notes that begin together.</param>
/// <param name="Accent">In dB.</param>
internal sealed record Word(WordKind Kind, IReadOnlyList<Tone> Tones, double Accent)
{
    public static Word Read(string text)
    {
        var accent = text[^1] switch { '!' => 4, '?' => -5, _ => 0 };
        var plain = accent == 0 ? text : text[..^1];
        return plain switch
        {
            "-" => new Word(WordKind.Hold, [], 0),
            "." => new Word(WordKind.Rest, [], 0),
            "x" => new Word(WordKind.Hit, [new Tone(0)], accent),
            _ => new Word(WordKind.Note, [.. plain.Split('+').Select(Tone.Read)], accent),
        };
    }
}
