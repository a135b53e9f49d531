using System.Globalization;
using System.IO.Enumeration;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary><c>art/pages.txt</c>: the atlas page and the sharpness of every sprite.</summary>
internal sealed class PageList
{
    private readonly List<Rule> _rules = [];

    /// <param name="Line">Where it stands in the file, for messages.</param>
    /// <param name="Page">The atlas page.</param>
    /// <param name="Sprites">Names with wildcards, or the one name of a copy.</param>
    /// <param name="Original">The sprite that a copy is drawn from; otherwise nothing.</param>
    /// <param name="Scale">Pixels a unit.</param>
    internal sealed record Rule(int Line, string Page, string Sprites, string? Original, float Scale);

    public IEnumerable<Rule> Copies => _rules.Where(rule => rule.Original != null);

    public static PageList Read(string file, ContentReport report)
    {
        var list = new PageList();
        var lines = File.ReadAllLines(file);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0].StartsWith("//", StringComparison.Ordinal))
                continue;
            if (!float.TryParse(words[^1], CultureInfo.InvariantCulture, out var scale) || scale is not (> 0 and <= 4))
                report.Error(
                    file, i + 1, $"the pixels a unit at the line's end must be a number up to 4, not '{words[^1]}'");
            else if (words is [var page, var sprites, _])
                list._rules.Add(new(i + 1, page, sprites, null, scale));
            else if (words is [var copyPage, var copy, "=", var original, _])
                list._rules.Add(new(i + 1, copyPage, copy, original, scale));
            else
                report.Error(
                    file, i + 1, "expected: page, sprites, pixels a unit; or: page, copy = sprite, pixels a unit");
        }

        return list;
    }

    public Rule? For(string sprite) => _rules.LastOrDefault(rule =>
        rule.Original == null && FileSystemName.MatchesSimpleExpression(rule.Sprites, sprite, ignoreCase: false));
}
