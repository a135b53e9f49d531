/*
 * Reads a file of texts in which each id is followed by its translations, and hands every
 * translation to the language with its code. ReadEntries first gathers the whole file into entries
 * that remember their line numbers, then Merge checks and adds them one by one. Faults go to the
 * report with file and line, and the work goes on with the next line or entry.
 */
using System.Text.RegularExpressions;

namespace Marrowbloom.ContentBuilder.Texts;

/// <summary>
/// The texts of one area of the game with all languages side by side: a line <c>[id] note</c>, then a line
/// <c>CODE text</c> for each language. Areas grow at the same time without touching the same file.
/// </summary>
internal static partial class AreaFile
{
    /// <summary>Adds the file's texts to their languages.</summary>
    public static void Merge(string file, IReadOnlyList<TextFile> languages, ContentReport report)
    {
        foreach (var entry in ReadEntries(file, report))
        {
            // Checked across all languages before anything is added, so an id that one of them
            // already holds drops the whole entry instead of mixing two sources.
            if (languages.FirstOrDefault(language => language.Texts.ContainsKey(entry.Id)) is { } holder)
            {
                var first = Path.GetFileName(holder.Texts[entry.Id].File);
                report.Error(file, entry.Line, $"'{entry.Id}' stands in {first} already");
                continue;
            }

            foreach (var (code, text) in entry.Texts)
            {
                var language = languages.FirstOrDefault(language => language.Code == code);
                var fault = language == null ? $"there is no language {code}" : language.Add(entry.Id, text);
                if (fault != null)
                    report.Error(file, text.Line, fault);
            }

            // Compares the codes that were written, not what was added: with languages EN, DE and
            // FR and lines for EN and DE, FR is reported once at the entry's head.
            var missing = languages.Select(language => language.Code).Except(entry.Texts.Select(text => text.Code));
            if (string.Join(' ', missing) is { Length: > 0 } codes)
                report.Error(file, entry.Line, $"'{entry.Id}' is missing in {codes}");
        }
    }

    private static List<Entry> ReadEntries(string file, ContentReport report)
    {
        List<Entry> entries = [];
        var number = 0;
        foreach (var line in File.ReadLines(file))
        {
            // Counted before blank lines and // comments are skipped, so that reported numbers
            // match the file.
            number++;
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith("//", StringComparison.Ordinal))
                continue;
            if (Head().Match(line) is { Success: true } head)
                entries.Add(new(head.Groups[1].Value, number, []));
            else if (entries.Count > 0 && Translation().Match(line) is { Success: true } text)
                entries[^1].Texts.Add((text.Groups[1].Value, new(text.Groups[2].Value, file, number)));
            else
                report.Error(file, number, "a text is written '[id] note', then 'CODE text' for each language");
        }

        return entries;
    }

    /// <summary>
    /// The note is required but not kept; an id may hold blanks, but no tab or closing bracket.
    /// </summary>
    [GeneratedRegex(@"^\[([^\]\t]+)\] +\S")]
    private static partial Regex Head();

    /// <summary>
    /// A code alone on its line is a translation with empty text, so it doesn't count as missing
    /// here.
    /// </summary>
    [GeneratedRegex("^([A-Z]+)(?: +|$)(.*)")]
    private static partial Regex Translation();

    private sealed record Entry(string Id, int Line, List<(string Code, WrittenText Text)> Texts);
}
