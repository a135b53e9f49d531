using System.Text.RegularExpressions;

namespace Marrowbloom.ContentBuilder.Texts;

/// <summary>
/// Packs every visible text, those of the areas' files too, into one small file a language, and holds all languages
/// against English: the same ids with the same places for numbers, and nothing left empty.
/// </summary>
internal sealed partial class TextStep : IContentStep
{
    private const string Reference = "EN";

    public string Name => "texts";

    public IReadOnlyList<string> Sources => ["texts"];

    public void Build(string source, string target, ContentReport report)
    {
        var folder = Path.Combine(source, "texts");
        var languages = Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal)
            .Select(file => TextFile.Read(file, report)).ToList();
        var english = languages.Find(language => language.Code == Reference);
        if (english == null)
            report.Error(folder, 0, $"{Reference}.xml is missing");
        var areas = Path.Combine(folder, "areas");
        if (Directory.Exists(areas))
        {
            foreach (var file in Directory.GetFiles(areas, "*.txt").Order(StringComparer.Ordinal))
                AreaFile.Merge(file, languages, report);
        }

        if (report.ErrorCount > 0 || english == null)
            return;

        foreach (var language in languages)
            Compare(language, english, report);
        CheckNotes(Path.Combine(folder, "notes.tsv"), english, report);
        if (report.ErrorCount > 0)
            return;

        Directory.CreateDirectory(Path.Combine(target, "texts"));
        foreach (var language in languages)
            File.WriteAllText(
                Path.Combine(target, "texts", language.Code + ".tsv"),
                string.Join('\n', english.Texts.Keys.Select(id => Pack(id, language.Texts[id]))));
    }

    private static string Pack(string id, WrittenText text) =>
        text.ScaleFactor is null ? $"{id}\t{text.Text}" : $"{id}\t{text.Text}\t{text.ScaleFactor}";

    private static void Compare(TextFile language, TextFile english, ContentReport report)
    {
        var line = 1;    // a missing text is told where it should stand: behind the one before it
        foreach (var (id, text) in english.Texts)
        {
            if (!language.Texts.TryGetValue(id, out var own))
            {
                report.Error(language.File, line, $"'{id}' is missing");
                continue;
            }

            line = own.Line;
            var places = Places(text.Text);
            if (Places(own.Text) != places)
                report.Error(own.File, line, $"'{id}' must have English's places for numbers: {places}");
        }

        foreach (var (id, text) in language.Texts)
        {
            if (!english.Texts.ContainsKey(id))
                report.Error(language.File, text.Line, $"English has no '{id}'");
        }
    }

    private static void CheckNotes(string file, TextFile english, ContentReport report)
    {
        if (!File.Exists(file))
            return;
        var number = 1;
        foreach (var line in File.ReadLines(file).Skip(1))
        {
            number++;
            var id = line.Split('\t')[0];
            if (!english.Texts.ContainsKey(id))
                report.Error(file, number, $"English has no '{id}'");
        }
    }

    /// <summary>Where the game puts numbers and times, in any order: ###, ## or ##:##:##.</summary>
    private static string Places(string text)
    {
        var places = Place().Matches(text).Select(place => place.Value).Order(StringComparer.Ordinal);
        return string.Join(' ', places.DefaultIfEmpty("none"));
    }

    [GeneratedRegex("#+(:#+)*")]
    private static partial Regex Place();
}
