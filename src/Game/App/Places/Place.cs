using System.Collections;

namespace Marrowbloom.Game.App.Places;

/// <summary>
/// A list that a lower folder offers and the areas above fill, each in its <see cref="Area.TakePlaces"/>. The one who
/// offers it never names them.
/// </summary>
public sealed class Place<T> : IReadOnlyList<T>
{
    private readonly List<(int Order, T Entry)> _entries = [];

    public int Count => _entries.Count;

    public T this[int index] => _entries[index].Entry;

    /// <summary>Lower orders come first, equal ones in the order of the areas.</summary>
    public void Add(T entry, int order = 0) =>
        _entries.Insert(_entries.FindLastIndex(other => other.Order <= order) + 1, (order, entry));

    public IEnumerator<T> GetEnumerator() => _entries.Select(row => row.Entry).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
