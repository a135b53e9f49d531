using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;

namespace Marrowbloom.Services.Local;

/// <summary>The local tables with their seeds sown and their keepers asked: one transaction a call.</summary>
internal sealed class KeptTables(LocalCloud cloud, ITableStore store) : ITableStore
{
    private readonly HashSet<Keeper> _atWork = [];

    public Row? Load(Table table, Key key) => Read(new(table, key), () => store.Load(table, key));

    public void Put(Table table, IReadOnlyList<Row> rows) => cloud.Transact(() =>
    {
        store.Put(table, rows);
        return true;
    });

    public bool Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null) =>
        cloud.Transact(() => store.Update(table, key, changes, onlyIf));

    public Page Query(Query query, Key? after = null) =>
        Read(after is null ? new(query.Table, Query: query) : null, () => store.Query(query, after));

    public Page Scan(Table table, IReadOnlyList<Test> filter, Key? after = null) =>
        Read(after is null ? new(table) : null, () => store.Scan(table, filter, after));

    private T Read<T>(Reading? reading, Func<T> read) => cloud.Transact(() =>
    {
        foreach (var keeper in cloud.Keepers)
        {
            if (keeper.Table != reading?.Table || !_atWork.Add(keeper))
                continue;
            try
            {
                keeper.Before(reading, cloud);
            }
            finally
            {
                _atWork.Remove(keeper);
            }
        }

        return read();
    });
}
