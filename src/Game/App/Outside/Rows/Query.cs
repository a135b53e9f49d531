namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// Asks for the rows of one hash key, of a table or of one of its indexes, sorted by their range key.
/// </summary>
public sealed record Query(Table Table, Value Hash)
{
    public TableIndex? Index { get; init; }

    /// <summary>Only the rows with this range key, or from it up to and including <see cref="RangeTo"/>.</summary>
    public Value? Range { get; init; }

    public Value? RangeTo { get; init; }

    public bool IsDescending { get; init; }

    /// <summary>The attributes to bring; empty: all.</summary>
    public IReadOnlyList<string> Attributes { get; init; } = [];

    /// <summary>The most rows of one page.</summary>
    public int? Limit { get; init; }

    public KeyAttribute HashKey => Index?.Hash ?? Table.Hash;

    public KeyAttribute? RangeKey => Index is null ? Table.Range : Index.Range;
}
