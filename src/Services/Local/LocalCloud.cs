using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Residents;

namespace Marrowbloom.Services.Local;

/// <summary>
/// All that the local side stores, as its keepers and sites see it. Calls wait for the disk, so they are made on the
/// side's worker. A feature may keep rows in a <see cref="Table"/> of its own: it is made at its first use.
/// </summary>
public sealed class LocalCloud : ICloud
{
    private static readonly Table Notes = new("local_notes", new("Name", IsNumber: false));

    private readonly SideContext _context;
    private readonly Database _database;
    private readonly SqliteTables _sqlite;
    private readonly CheckedTables _plain;

    internal LocalCloud(SideContext context, Database database, string? folder, PackagedCloud packaged)
    {
        (_context, _database, Folder, Packaged) = (context, database, folder, packaged);
        database.Log = context.Log;
        _sqlite = new SqliteTables(database);
        _plain = new CheckedTables(_sqlite);
        Tables = new CheckedTables(new KeptTables(this, _sqlite));
        Objects = new LocalObjects(packaged, folder is null ? null : Path.Combine(folder, "objects"));
    }

    /// <summary>None when all is kept in memory.</summary>
    public string? Folder { get; }

    public GameUser Backend => _context.Backend;

    public PackagedCloud Packaged { get; }

    public Ids Ids => _context.Ids;

    /// <summary>The keepers are shown every read but their own.</summary>
    public ITableStore Tables { get; }

    public IObjectStore Objects { get; }

    public List<Keeper> Keepers { get; } = [];

    /// <summary>The host's clock, in UTC.</summary>
    public DateTime Now => _context.Host.Clock.Utc;

    /// <summary>When this cloud was first used, as far as a clock that can be right has told.</summary>
    public DateTime Made => Transact(() => StoredText.Date(Note("made") ?? "") ?? Now);

    /// <summary>The garden's characters, who stand in for other players.</summary>
    public IReadOnlyList<Resident> Residents => field ??= Resident.Read(Packaged);

    /// <summary>
    /// Makes several calls one: no other copy of the game comes between them, and an error undoes them all.
    /// </summary>
    public T Transact<T>(Func<T> work) => _database.Transact(() =>
    {
        if (_database.IsFirst("seeds"))
            Sow();
        return work();
    });

    public void Delete(Table table, Key key) => Transact(() =>
    {
        _sqlite.Delete(table, key);
        return true;
    });

    /// <summary>Tables and buckets come with their first use: there is nothing to make but the database.</summary>
    public IEnumerable<string> Create() => Transact(Enumerable.Empty<string>);

    private string? Note(string name) => _sqlite.Load(Notes, new(name))?.Text("Text");

    private void Note(string name, string text) => _sqlite.Put(Notes, [new Row { ["Name"] = name, ["Text"] = text }]);

    private void Sow()
    {
        // a clock that begins at 1970 once would let the residents play for all the years since
        if (Now >= EventCalendar.FirstDay && MomentKind.Past.Read(Note("made") ?? "", Now) is null)
            Note("made", StoredText.Of(Now));
        foreach (var (table, text) in Packaged.Seeds)
        {
            var former = Note($"seed {table}") ?? "";
            if (former == text)
                continue;
            Replace(table, RowText.Read(former, table), RowText.Read(text, table));
            Note($"seed {table}", text);
        }
    }

    // a row that is no longer as it was sown has been edited, and is left alone
    private void Replace(Table table, List<Row> former, List<Row> rows)
    {
        foreach (var row in former.Where(row => _plain.Load(table, table.KeyOf(row))?.IsSameAs(row) == true))
            _sqlite.Delete(table, table.KeyOf(row));
        foreach (var row in rows)
            _plain.Insert(table, row);
    }
}
