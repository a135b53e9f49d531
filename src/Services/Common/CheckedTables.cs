using System.Text;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>Refuses what a real cloud refuses, before either side sees it.</summary>
internal sealed class CheckedTables(ITableStore store) : ITableStore
{
    private const int LongestKey = 1024;
    private const int LargestRow = 400 * 1024;

    public Row? Load(Table table, Key key)
    {
        CheckKey(table, key);
        return store.Load(table, key);
    }

    public void Put(Table table, IReadOnlyList<Row> rows)
    {
        Demand(rows.Count is > 0 and <= ITables.BatchSize, $"a batch holds 1 to {ITables.BatchSize} rows");
        Demand(rows.DistinctBy(table.KeyOf).Count() == rows.Count, "a batch names a key twice");
        foreach (var row in rows)
        {
            CheckKey(table, table.KeyOf(row));
            CheckAttributes(table, row);
        }

        store.Put(table, rows);
    }

    public bool Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null)
    {
        CheckKey(table, key);
        Demand(
            changes.DistinctBy(change => change.Name).Count() == changes.Count, "an update names an attribute twice");
        Demand(!changes.Any(change => table.IsKey(change.Name)), "an update can't change the key");
        CheckAttributes(table, changes
            .Where(change => change.Kind != ChangeKind.Remove)
            .Select(change => KeyValuePair.Create(change.Name, change.Value)));
        return store.Update(table, key, changes, onlyIf);
    }

    public Page Query(Query query, Key? after = null)
    {
        Demand(query.Index is null || query.Table.Indexes.Contains(query.Index), $"{query.Table} has no such index");
        Demand(query.Limit is null or > 0, "a page holds at least one row");
        CheckKey(query.HashKey, query.Hash);
        if (query.Range is not null || query.RangeTo is not null)
        {
            var range = query.RangeKey ?? throw new PortException($"{query.Table} has no range key to ask for");
            CheckKey(range, query.Range);
            CheckKey(range, query.RangeTo ?? query.Range);
            Demand(query.RangeTo is not { } to || to.CompareTo(query.Range!.Value) >= 0, "the range runs backwards");
        }

        if (query.Index is { HoldsKeysOnly: true } index)
            query = query with { Attributes = [.. query.Table.KeysOf(index).Select(key => key.Name)] };
        return store.Query(query, after);
    }

    public Page Scan(Table table, IReadOnlyList<Test> filter, Key? after = null) => store.Scan(table, filter, after);

    private static void CheckAttributes(Table table, IEnumerable<KeyValuePair<string, Value>> attributes)
    {
        var size = 0;
        foreach (var (name, value) in attributes)
        {
            Demand(name.Length > 0, "an attribute has no name");
            size += name.Length + (value.IsNumber ? 8 : Encoding.UTF8.GetByteCount(value.Text));
            foreach (var index in table.Indexes)
            {
                if ((index.Hash.Name == name ? index.Hash : index.Range?.Name == name ? index.Range : null) is { } key)
                    CheckKey(key, value);
            }
        }

        Demand(size <= LargestRow, "the row is too large");
    }

    private static void CheckKey(Table table, Key key)
    {
        CheckKey(table.Hash, key.Hash);
        if (table.Range is { } range)
            CheckKey(range, key.Range);
        else
            Demand(key.Range is null, $"{table} has no range key");
    }

    private static void CheckKey(KeyAttribute key, Value? value)
    {
        if (value is not { Text.Length: > 0 } given)
            throw new PortException($"the key {key.Name} is empty");
        if (given.IsNumber != key.IsNumber)
            throw new PortException($"the key {key.Name} is a {(key.IsNumber ? "number" : "text")}");
        if (Encoding.UTF8.GetByteCount(given.Text) > LongestKey)
            throw new PortException($"the key {key.Name} is too long");
    }

    private static void Demand(bool holds, string otherwise)
    {
        if (!holds)
            throw new PortException(otherwise);
    }
}
