using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>What can be done with the calls of any <see cref="ITableStore"/>.</summary>
public static class TableStores
{
    public static void Save(this ITableStore store, Table table, Row row) =>
        store.Update(table, table.KeyOf(row), Change.SetAll(table, row));

    /// <summary>Writes the row only where there is none of its key; false when there was one.</summary>
    public static bool Insert(this ITableStore store, Table table, Row row) =>
        store.Update(table, table.KeyOf(row), Change.SetAll(table, row), Test.Missing(table.Hash.Name));

    public static List<Row> QueryAll(this ITableStore store, Query query) => All(after => store.Query(query, after));

    public static List<Row> ScanAll(this ITableStore store, Table table, params Test[] filter) =>
        All(after => store.Scan(table, filter, after));

    private static List<Row> All(Func<Key?, Page> read)
    {
        var rows = new List<Row>();
        Key? after = null;
        do
        {
            (var page, after) = read(after);
            rows.AddRange(page);
        }
        while (after is not null);
        return rows;
    }
}
