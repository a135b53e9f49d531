using Marrowbloom.Game.App.Outside.Rows;

namespace Marrowbloom.Services.Common;

/// <summary>
/// The calls of <see cref="ITables"/> as a worker, a keeper or a tool makes them: each returns when it is done, and
/// throws when it fails.
/// </summary>
public interface ITableStore
{
    Row? Load(Table table, Key key);

    void Put(Table table, IReadOnlyList<Row> rows);

    /// <summary>False when the condition did not hold. Without changes it only makes a missing row.</summary>
    bool Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null);

    Page Query(Query query, Key? after = null);

    Page Scan(Table table, IReadOnlyList<Test> filter, Key? after = null);
}
