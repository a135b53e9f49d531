using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>
/// Either side's tables as the game calls them. What it hands over is copied: the game may go on changing it.
/// </summary>
/// <param name="worker">Does the calls.</param>
/// <param name="store">Where they end.</param>
/// <param name="secure">What <see cref="Secure"/> does; none: the side sees to that itself.</param>
internal sealed class TablesPort(Worker worker, ITableStore store, Action? secure = null) : ITables
{
    public Answer<Row?> Load(Table table, Key key) => worker.Run(() => store.Load(table, key));

    public Answer<Done> Save(Table table, Row row) => Update(table, table.KeyOf(row), Change.SetAll(table, row));

    public Answer<Done> Put(Table table, IReadOnlyList<Row> rows)
    {
        Row[] copies = [.. rows.Select(row => new Row(row))];
        return worker.Run(() => store.Put(table, copies));
    }

    public Answer<Done> Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null)
    {
        Change[] copy = [.. changes];
        return worker.Run(() => store.Update(table, key, copy, onlyIf))
            .Check(held => held ? Reply<Done>.Of(default) : Reply<Done>.Failed(Answer.Refused));
    }

    public Answer<Page> Query(Query query, Key? after = null) => worker.Run(() => store.Query(query, after));

    public Answer<Page> Scan(Table table, IReadOnlyList<Test> filter, Key? after = null)
    {
        Test[] copy = [.. filter];
        return worker.Run(() => store.Scan(table, copy, after));
    }

    public Answer<Done> Secure() => secure is null ? Answer.Done() : worker.Run(secure);
}
