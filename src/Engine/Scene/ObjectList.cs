/*
 * Keeps children in a growing array that changes in place unless a loop is reading it. Each
 * Enumerator counts itself as a reader of the Items it began with, and Insert and Remove get their
 * array from Writable, which swaps in a copy while readers remain. Copies of the struct share one
 * Items, so changes must go through the field of the owning object.
 */
namespace Marrowbloom.Engine.Scene;

/// <summary>The children of an object. A loop sees the list as it was at the loop's start.</summary>
public struct ObjectList
{
    private Items? _items;

    public readonly int Count => _items?.Count ?? 0;

    public readonly GameObject this[int index] =>
        _items is not null && index < _items.Count
            ? _items.Array[index]
            : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>
    /// Stops at Count, as the slots behind it are spare and hold null.
    /// </summary>
    public readonly int IndexOf(GameObject child) =>
        _items is null ? -1 : Array.IndexOf(_items.Array, child, 0, _items.Count);

    public readonly Enumerator GetEnumerator() => new(_items);

    /// <summary>A copy of the children of one kind.</summary>
    public readonly List<T> OfType<T>()
    {
        var found = new List<T>();
        foreach (var child in this)
        {
            if (child is T match)
                found.Add(match);
        }

        return found;
    }

    internal void Insert(int index, GameObject child)
    {
        var items = Writable(Count + 1);
        // Count is still the old one: inserting at 1 of 3 shifts two items, and inserting at Count
        // shifts none.
        Array.Copy(items.Array, index, items.Array, index + 1, items.Count - index);
        items.Array[index] = child;
        items.Count++;
    }

    internal void Remove(GameObject child)
    {
        var index = IndexOf(child);
        if (index < 0)
            return;
        var items = Writable(Count);
        // Lowered first, so that Count - index is the number of items behind the gap: removing
        // index 1 of 3 moves one.
        items.Count--;
        Array.Copy(items.Array, index + 1, items.Array, index, items.Count - index);
        items.Array[items.Count] = null!;
    }

    // while a loop reads the list, a change works on a copy and the loop keeps the old one
    private Items Writable(int room)
    {
        if (_items is { Readers: 0 } && _items.Array.Length >= room)
            return _items;
        var count = Count;
        // Only an insert doubles: the first child makes room for 4, a fifth for 8. A removal
        // during a loop copies without growing.
        var capacity = Math.Max(room, Math.Max(4, room > count ? count * 2 : count));
        var items = new Items { Array = new GameObject[capacity], Count = count };
        if (_items is not null)
            Array.Copy(_items.Array, items.Array, count);
        return _items = items;
    }

    internal sealed class Items
    {
        public required GameObject[] Array;
        public int Count;
        /// <summary>
        /// A count, not a flag, since loops over the same children can be nested.
        /// </summary>
        public int Readers;
    }

    public struct Enumerator : IDisposable
    {
        private readonly Items? _items;
        private int _index = -1;

        internal Enumerator(Items? items)
        {
            _items = items;
            if (_items is not null)
                _items.Readers++;
        }

        public readonly GameObject Current => _items!.Array[_index];

        public bool MoveNext() => _items is not null && ++_index < _items.Count;

        /// <summary>
        /// Without this, which foreach calls by itself, the next change would copy the array
        /// needlessly.
        /// </summary>
        public readonly void Dispose()
        {
            if (_items is not null)
                _items.Readers--;
        }
    }
}
