using System.Globalization;

namespace Marrowbloom.ContentBuilder.Sound;

/// <summary>The small things that patches and scores are written with.</summary>
internal static class SourceText
{
    /// <summary>The lines that say something, with their numbers from 1. A comment begins with "# " at the line's start
    /// or after a blank; a line that begins with a blank goes on from the one before.</summary>
    public static IEnumerable<(int Number, string Text)> Lines(string file)
    {
        var number = 0;
        var (start, text) = (0, "");
        foreach (var line in File.ReadLines(file))
        {
            number++;
            var comment = line.StartsWith("# ", StringComparison.Ordinal) || line == "#" ? 0
                : line.IndexOf(" # ", StringComparison.Ordinal);
            var said = (comment < 0 ? line : line[..comment]).TrimEnd();
            if (said.Length == 0)
                continue;
            if (said[0] == ' ')
            {
                text += said;
                continue;
            }
            if (text.Length > 0)
                yield return (start, text);
            (start, text) = (number, said);
        }
        if (text.Length > 0)
            yield return (start, text);
    }

    public static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static string[] Parts(string text, char separator) => text.Split(separator, StringSplitOptions.TrimEntries);

    public static double Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && double.IsFinite(value)
            ? value
            : throw new SourceException($"'{text}' is no number");

    public static double Positive(string text) =>
        Number(text) is > 0 and var value ? value : throw new SourceException($"'{text}' must be above 0");

    public static int Whole(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw new SourceException($"'{text}' is no whole number");

    /// <summary>Numbers parted by commas, from <paramref name="least"/> to <paramref name="most"/> of them.</summary>
    public static double[] Numbers(string text, int least, int most)
    {
        double[] numbers = [.. text.Split(',').Select(Number)];
        return numbers.Length >= least && numbers.Length <= most
            ? numbers
            : throw new SourceException($"'{text}' has {numbers.Length} numbers, not {least} to {most}");
    }

    /// <summary>The settings "key=value" among some words.</summary>
    public static Dictionary<string, string> Settings(IEnumerable<string> words)
    {
        var settings = new Dictionary<string, string>();
        foreach (var word in words)
        {
            if (word.Split('=') is not [var key, var value] || key == "" || value == "")
                throw new SourceException($"'{word}' is not of the form key=value");
            if (!settings.TryAdd(key, value))
                throw new SourceException($"'{key}' is set twice");
        }
        return settings;
    }
}
