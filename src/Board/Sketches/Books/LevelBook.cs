using System.Globalization;
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Sketches.Books;

/// <summary>
/// A file of many levels, a section of the map or an event's: each sketch stands below a line "level 31".
/// </summary>
public static class LevelBook
{
    private const string Heading = "level ";

    /// <exception cref="LevelRefusedException">A heading names no number.</exception>
    public static List<DrawnLevel> Read(string book)
    {
        var lines = book.ReplaceLineEndings("\n").Split('\n');
        int[] headings =
            [.. Enumerable.Range(0, lines.Length).Where(at => lines[at].StartsWith(Heading, StringComparison.Ordinal))];
        return [.. headings.Zip([.. headings.Skip(1), lines.Length], (at, end) =>
            int.TryParse(lines[at].AsSpan(Heading.Length), CultureInfo.InvariantCulture, out var number)
                ? new DrawnLevel(number, string.Join('\n', lines[(at + 1)..end]).TrimEnd() + "\n", at + 1)
                : throw new LevelRefusedException("a level is headed by its number", at + 1))];
    }

    public static string Write(IEnumerable<DrawnLevel> levels) =>
        string.Join('\n', levels.Select(level => $"{Heading}{level.Number}\n{level.Text}"));
}
