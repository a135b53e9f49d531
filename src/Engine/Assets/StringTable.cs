using System.Globalization;

namespace Marrowbloom.Engine.Assets;

/// <summary>The texts of one language by id, as packed in <c>texts/CODE</c>.</summary>
public sealed class StringTable
{
    private readonly Dictionary<string, string> _texts = [];
    private readonly Dictionary<string, float> _scales = [];

    private StringTable()
    {
    }

    public IReadOnlyCollection<string> Ids => _texts.Keys;

    /// <param name="packed">A line a text: id, tab, text, and for a few another tab and their scale.</param>
    public static StringTable Read(string packed)
    {
        var table = new StringTable();
        foreach (var line in packed.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var (tab, last) = (line.IndexOf('\t'), line.LastIndexOf('\t'));
            table._texts.Add(line[..tab], line[(tab + 1)..(last > tab ? last : line.Length)]);
            if (last > tab)
                table._scales.Add(line[..tab], float.Parse(line.AsSpan(last + 1), CultureInfo.InvariantCulture));
        }
        return table;
    }

    /// <summary>The text, or null if there is no such id.</summary>
    public string? Find(string id) => _texts.GetValueOrDefault(id);

    /// <summary>How much larger than usual the translator wants the text where it stands in the world.</summary>
    public float ScaleFactor(string id) => _scales.GetValueOrDefault(id, 1);
}
