using System.Globalization;
using System.IO.Enumeration;
using System.Numerics;

namespace Marrowbloom.ContentBuilder.Art;

/// <summary>
/// <c>parts.tsv</c> beside the drawings of a folder: what each one is for and the point about which it turns.
/// </summary>
internal sealed class PartList
{
    private readonly List<(string Sprites, Vector2 Pivot)> _pivots = [];

    /// <param name="file">The list; a folder may do without one.</param>
    /// <param name="sprites">The names of the folder's drawings: a row that fits none is a mistake.</param>
    /// <param name="report">Learns of the mistakes.</param>
    public static PartList Read(string file, IReadOnlyCollection<string> sprites, ContentReport report)
    {
        var list = new PartList();
        var lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        for (var i = 1; i < lines.Length; i++)
        {
            var fields = lines[i].Split('\t');
            if (!sprites.Any(sprite => FileSystemName.MatchesSimpleExpression(fields[0], sprite, ignoreCase: false)))
                report.Error(file, i + 1, $"there is no drawing '{fields[0]}.svg' in this folder");
            if (fields.Length < 4 || fields[3] == "")
                continue;
            if (fields[3].Split(' ') is [var x, var y]
                && float.TryParse(x, CultureInfo.InvariantCulture, out var across)
                && float.TryParse(y, CultureInfo.InvariantCulture, out var down))
                list._pivots.Add((fields[0], new(across, down)));
            else
                report.Error(file, i + 1, $"a pivot is two numbers, not '{fields[3]}'");
        }

        return list;
    }

    public Vector2? Pivot(string sprite)
    {
        foreach (var (sprites, pivot) in _pivots)
        {
            if (FileSystemName.MatchesSimpleExpression(sprites, sprite, ignoreCase: false))
                return pivot;
        }

        return null;
    }
}
