namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// The cloud's tables. Every side refuses a key or index key that is empty or of the wrong kind. A row is copied when
/// it is handed over.
/// </summary>
public interface ITables
{
    /// <summary>The most rows of one <see cref="Put"/>.</summary>
    const int BatchSize = 25;

    /// <summary>A row that does not exist is no error.</summary>
    Answer<Row?> Load(Table table, Key key);

    /// <summary>Writes the row's attributes and keeps those that it doesn't name; a missing row is made.</summary>
    Answer<Done> Save(Table table, Row row);

    /// <summary>Replaces 1 to 25 rows, each with a key of its own.</summary>
    Answer<Done> Put(Table table, IReadOnlyList<Row> rows);

    /// <summary>Changes one row in one go; a missing row is made. See <see cref="Reply{T}.IsRefused"/>.</summary>
    Answer<Done> Update(Table table, Key key, IReadOnlyList<Change> changes, Test? onlyIf = null);

    Answer<Page> Query(Query query, Key? after = null);

    /// <summary>The rows for which all tests hold, in no order.</summary>
    Answer<Page> Scan(Table table, IReadOnlyList<Test> filter, Key? after = null);

    /// <summary>
    /// Copies all that was written, where one damaged file could take it. An error: some of it is gone already.
    /// </summary>
    Answer<Done> Secure() => Answer.Done();
}
