namespace Marrowbloom.Engine.Assets;

/// <summary>The texts of one language by id, as packed in <c>texts/CODE</c>.</summary>
public sealed class StringTable
{
    private readonly Dictionary<string, string> _texts = [];

    private StringTable()
    {
    }

    public IReadOnlyCollection<string> Ids => _texts.Keys;

    /// <param name="packed">A line a text: id, tab, text.</param>
    public static StringTable Read(string packed)
    {
        var table = new StringTable();
        foreach (var line in packed.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var tab = line.IndexOf('\t');
            table._texts.Add(line[..tab], line[(tab + 1)..]);
        }
        return table;
    }

    /// <summary>The text, or null if there is no such id.</summary>
    public string? Find(string id) => _texts.GetValueOrDefault(id);
}
