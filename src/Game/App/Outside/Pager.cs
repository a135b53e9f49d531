using Marrowbloom.Game.App.Outside.Files;
using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Game.App.Outside;

/// <summary>Calls that take several requests: each goes after the reply to the last, and an error ends them.</summary>
public static class Pager
{
    // a hundred times what a player's longest list takes: whatever goes on longer has no end
    private const int MostPages = 200;

    public static Answer<IReadOnlyList<Row>> QueryAll(this ITables tables, Query query) =>
        All<Row, Key>(after => tables.Query(query, after).Map(page => (page.Rows, page.Next)));

    /// <summary>The whole rows that an index finds which holds only their keys.</summary>
    public static Answer<IReadOnlyList<Row>> LoadAll(this ITables tables, Query query)
    {
        var rows = new List<Row>();
        return tables.QueryAll(query).Next(found => LoadNext(new(found)));

        Answer<IReadOnlyList<Row>> LoadNext(Queue<Row> left) => !left.TryDequeue(out var next)
            ? Answer.Of<IReadOnlyList<Row>>(rows)
            : tables.Load(query.Table, query.Table.KeyOf(next)).Next(row =>
            {
                if (row is not null)
                    rows.Add(row);
                return LoadNext(left);
            });
    }

    public static Answer<IReadOnlyList<Row>> ScanAll(this ITables tables, Table table, params Test[] filter) =>
        All<Row, Key>(after => tables.Scan(table, filter, after).Map(page => (page.Rows, page.Next)));

    /// <summary>Hands over the rows of each page as it comes: those before an error have been used.</summary>
    public static Answer<Done> ScanEach(this ITables tables, Table table, Action<Row> use) =>
        All<Row, Key>(after => tables.Scan(table, [], after).Map(page =>
        {
            foreach (var row in page.Rows)
                use(row);
            return (page.Rows, page.Next);
        })).Map(_ => default(Done));

    /// <summary>Writes the row only where there is none of its key; false when there was one.</summary>
    public static Answer<bool> Insert(this ITables tables, Table table, Row row)
    {
        var isNew = new Answer<bool>();
        tables.Update(table, table.KeyOf(row), Change.SetAll(table, row), Test.Missing(table.Hash.Name)).Watch(reply =>
            isNew.Arrive(
                reply.IsOk || reply.IsRefused ? Reply<bool>.Of(reply.IsOk) : Reply<bool>.Failed(reply.Error!)));
        return isNew;
    }

    public static Answer<IReadOnlyList<string>> ListAll(this IObjects objects, Location where, string prefix) =>
        All<string, string>(after => objects.List(where, prefix, after).Map(names => (names.Items, names.Next)));

    /// <summary>Replaces any number of rows, a batch at a time.</summary>
    public static Answer<Done> PutAll(this ITables tables, Table table, IEnumerable<Row> rows)
    {
        var batches = new Queue<Row[]>(rows.Chunk(ITables.BatchSize));
        return PutNext();

        Answer<Done> PutNext() =>
            batches.TryDequeue(out var batch) ? tables.Put(table, batch).Next(_ => PutNext()) : Answer.Done();
    }

    private static Answer<IReadOnlyList<T>> All<T, TPlace>(Func<TPlace?, Answer<(IReadOnlyList<T>, TPlace?)>> ask)
        where TPlace : class
    {
        var all = new Answer<IReadOnlyList<T>>();
        var gathered = new List<T>();
        Follow(null, pages: 1);
        return all;

        void Follow(TPlace? after, int pages) => ask(after).Watch(reply =>
        {
            if (reply.Error is { } error)
            {
                all.Arrive(Reply<IReadOnlyList<T>>.Failed(error));
                return;
            }

            var (items, next) = reply.Value;
            gathered.AddRange(items);
            if (next is null)
                all.Arrive(Reply<IReadOnlyList<T>>.Of(gathered));
            else if (pages < MostPages)
                Follow(next, pages + 1);
            else
                all.Arrive(Reply<IReadOnlyList<T>>.Failed("the pages have no end"));
        });
    }
}
