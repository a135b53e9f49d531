namespace Marrowbloom.Engine.Assets;

/// <summary>The texts of one language by id, as packed in <c>texts/CODE</c>.</summary>
public sealed class StringTable
{
    private readonly Dictionary<string, string> _texts = [];

    /// <param name="packed">A line a text: id, tab, text.</param>
    public StringTable(string packed)
    {
        foreach (var line in packed.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var tab = line.IndexOf('\t');
            _texts.Add(line[..tab], line[(tab + 1)..]);
        }
    }

    public IReadOnlyCollection<string> Ids => _texts.Keys;

    /// <summary>The text, or null if there is no such id.</summary>
    public string? Find(string id) => _texts.GetValueOrDefault(id);
}
