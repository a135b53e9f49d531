using System.Text.RegularExpressions;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary><c>art/series.tsv</c>: the looks of drawings that come in several colours.</summary>
internal sealed class SeriesList
{
    private readonly Dictionary<string, List<string[]>> _looks = [];

    public static SeriesList Read(string file, ContentReport report)
    {
        var list = new SeriesList();
        var lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].StartsWith("//", StringComparison.Ordinal) || lines[i] == "")
                continue;
            if (lines[i].Split('\t') is not [var name, .. { Length: > 0 } values])
            {
                report.Error(file, i + 1, "expected: the series, then its values, with tabs between them");
                continue;
            }

            if (!list._looks.TryGetValue(name, out var looks))
                list._looks[name] = looks = [];
            if (looks.Count > 0 && looks[0].Length != values.Length)
                report.Error(
                    file, i + 1, $"the first look of '{name}' has {looks[0].Length} values, this one {values.Length}");
            else
                looks.Add(values);
        }

        return list;
    }

    /// <summary>
    /// The drawing in all its looks, the first as it is; nothing for an unknown series. Several follow one another.
    /// </summary>
    public IEnumerable<string>? Looks(string series, string svg)
    {
        var names = series.Split(' ');
        if (!names.All(_looks.ContainsKey))
            return null;
        var looks = names.SelectMany(name => _looks[name]).ToList();
        if (looks.Exists(look => look.Length != looks[0].Length))
            return null;
        // All at once: one look's value may be another one's as well.
        var values = string.Join('|', looks[0].OrderByDescending(value => value.Length).Select(Regex.Escape));
        return looks.Select(look => Regex.Replace(svg, values, match => look[Array.IndexOf(looks[0], match.Value)]));
    }
}
