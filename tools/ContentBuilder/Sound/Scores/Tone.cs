namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>A written note, or a tone of the chord that sounds at the time.</summary>
/// <param name="Pitch">Semitones above F4, or for a chord's tone how far to move it.</param>
/// <param name="OfChord">0 (bass), 1, 3, 5 or 7; null for a written note.</param>
internal readonly record struct Tone(int Pitch, int? OfChord = null)
{
    public static Tone Read(string text)
    {
        if (text is not ['0' or '1' or '3' or '5' or '7', .. var marks])
            return new Tone(Note.Read(text));
        if (marks.Trim('\'', ',') != "")
            throw new SourceException($"'{text}' is no tone of a chord");
        return new Tone(12 * (marks.Count(mark => mark == '\'') - marks.Count(mark => mark == ',')), text[0] - '0');
    }

    public int In(Chord chord, ScorePart part, bool isAlone) => OfChord switch
    {
        null => Pitch,
        > 0 and var name when isAlone && part.Pick is { } pick => chord.Above(name, pick) + Pitch,
        { } name => chord.Tone(name, part.Low ?? 0) + Pitch,
    };
}
