namespace Marrowbloom.ContentBuilder.Sound.Scores;

/// <summary>Reads written notes as semitones above F4.</summary>
internal static class Note
{
    private const string Letters = "C D EF G A B";
    private const int F = 5;

    /// <summary>A note with its octave, such as Bb5.</summary>
    public static int Read(string text)
    {
        var pitch = ReadClass(text, out var octave);
        return octave is [>= '0' and <= '9' and var digit]
            ? pitch + 12 * (digit - '4')
            : throw new SourceException($"'{text}' is no note");
    }

    /// <summary>A note's letter and sign at the start of a text, in the octave from C4 to B4.</summary>
    public static int ReadClass(string text, out string rest)
    {
        var place = text.Length > 0 && text[0] != ' ' ? Letters.IndexOf(text[0]) : -1;
        if (place < 0)
            throw new SourceException($"'{text}' begins with no note");
        var sign = text.Length < 2 ? 0 : text[1] switch { 'b' => -1, '#' => 1, _ => 0 };
        rest = text[(sign == 0 ? 1 : 2)..];
        return place - F + sign;
    }
}
