using System.Globalization;

namespace Marrowbloom.Workbench.Growing.Design;

/// <summary>One entry of a design file: lines that stand together, each a word and what follows it.</summary>
internal sealed class Paragraph(string[] lines)
{
    public string Word => Split(lines[0]).Word;

    public string Title => Split(lines[0]).Value;

    public string[] Body => lines[1..];

    public static IEnumerable<Paragraph> Read(string file) => File.ReadAllText(file).ReplaceLineEndings("\n")
        .Replace("\n  | ", " | ").Split("\n\n")
        .Select(text => Items(text, '\n')
            .Where(line => !line.StartsWith("# ", StringComparison.Ordinal) && line != "#").ToArray())
        .Where(lines => lines.Length > 0).Select(lines => new Paragraph(lines));

    public static string[] Items(string text, char separator = ' ') =>
        text.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    public string[] All(string word) =>
        [.. Body.Select(Split).Where(line => line.Word == word).Select(line => line.Value)];

    public string? Text(string word) => All(word).FirstOrDefault();

    public string[] Words(string word) => [.. All(word).SelectMany(value => Items(value))];

    public int Whole(string word, int otherwise) =>
        Text(word) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    private static (string Word, string Value) Split(string line) =>
        line.Split(' ', 2, StringSplitOptions.TrimEntries) is [var word, var value] ? (word, value) : (line, "");
}
