namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>A table of the cloud: its name, its keys and its indexes. <see cref="Tables"/> lists them all.</summary>
public sealed record Table(string Name, KeyAttribute Hash, KeyAttribute? Range = null)
{
    public IReadOnlyList<TableIndex> Indexes { get; init; } = [];

    /// <summary>The attributes of its own key, then those of its indexes, each once.</summary>
    public IEnumerable<KeyAttribute> Keys => new[] { Hash, Range }
        .Concat(Indexes.SelectMany(index => new[] { index.Hash, index.Range })).OfType<KeyAttribute>().Distinct();

    /// <summary>What an index holds of every row: its own key and the table's.</summary>
    public IEnumerable<KeyAttribute> KeysOf(TableIndex index) =>
        new[] { Hash, Range, index.Hash, index.Range }.OfType<KeyAttribute>().Distinct();

    public bool IsKey(string attribute) => attribute == Hash.Name || attribute == Range?.Name;

    /// <summary>The key of a row; what the row lacks of it is the empty text, which no table takes.</summary>
    public Key KeyOf(Row row) => new(row[Hash.Name] ?? "", Range is null ? default(Value?) : row[Range.Name] ?? "");

    /// <summary>A row that holds nothing but this key.</summary>
    public Row RowOf(Key key)
    {
        var row = new Row { [Hash.Name] = key.Hash };
        if (Range is not null)
            row[Range.Name] = key.Range;
        return row;
    }

    public override string ToString() => Name;
}
