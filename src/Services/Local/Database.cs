using Marrowbloom.Services.Common;
using Microsoft.Data.Sqlite;

namespace Marrowbloom.Services.Local;

/// <summary>
/// The local side's SQLite file, opened at its first use and shared with other copies of the game. One that is damaged
/// is set aside, and its last copy takes its place: that of the start, or of the last <see cref="Secure"/>.
/// </summary>
/// <param name="folder">Where it lies; none: in memory.</param>
internal sealed class Database(string? folder) : IDisposable
{
    public const string FileName = "tables.db";

    private const string CopyEnding = ".old";
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly Lock _lock = new();
    private readonly Dictionary<string, SqliteCommand> _commands = [];
    private readonly HashSet<string> _done = [];
    private SqliteConnection? _connection;
    private bool _isInTransaction;

    /// <summary>Hears that the file was set aside.</summary>
    public Action<string> Log { get; set; } = static _ => { };

    /// <summary>Does the work as one transaction, or as part of the one that is under way.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (_lock)
        {
            if (_isInTransaction)
                return work();
            // after the file comes its copy, and after that a new one
            for (var others = 2; ; others--)
            {
                try
                {
                    return Attempt(work);
                }
                catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase
                    && folder is not null && others > 0)
                {
                    SetAside(error);
                }
            }
        }
    }

    /// <summary>Copies the file as it is now.</summary>
    /// <exception cref="SqliteException">It is damaged: what was written since the former copy is lost.</exception>
    public void Secure()
    {
        lock (_lock)
        {
            if (folder is null || _connection is null)
                return;
            try
            {
                KeepCopy();
            }
            catch (SqliteException error)
            {
                SetAside(error);
                throw;
            }
        }
    }

    /// <summary>True once for each name, and again when what was done then may have been lost.</summary>
    public bool IsFirst(string name) => _done.Add(name);

    /// <summary>Runs a statement whose values stand in it as ?1, ?2 and so on.</summary>
    public void Execute(string sql, params object?[] values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first column of all rows that a statement selects.</summary>
    public List<string> Select(string sql, params object?[] values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        var texts = new List<string>();
        while (reader.Read())
            texts.Add(reader.GetString(0));
        return texts;
    }

    public void Dispose()
    {
        lock (_lock)
        {
            foreach (var command in _commands.Values)
                command.Dispose();
            _commands.Clear();
            _done.Clear();
            _connection?.Dispose();
            _connection = null;
        }
    }

    private T Attempt<T>(Func<T> work)
    {
        if (_connection is null)
            Open();
        Execute("BEGIN IMMEDIATE");
        _isInTransaction = true;
        try
        {
            var result = work();
            Execute("COMMIT");
            return result;
        }
        catch
        {
            _done.Clear();
            // some errors have ended the transaction already
            if (SQLitePCL.raw.sqlite3_get_autocommit(_connection!.Handle) == 0)
                Execute("ROLLBACK");
            throw;
        }
        finally
        {
            _isInTransaction = false;
        }
    }

    private void Open()
    {
        var source = folder is null ? ":memory:" : Path.Combine(Directory.CreateDirectory(folder).FullName, FileName);
        try
        {
            // it holds the hashes of passwords; the files that come beside it take over its rights
            if (folder is not null)
            {
                TakeCopy(source);
                PrivateFile.Claim(source);
            }

            _connection = new(new SqliteConnectionStringBuilder { DataSource = source, Pooling = false }.ToString());
            _connection.Open();
            Execute("PRAGMA busy_timeout = 10000; PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
            if (folder is not null)
                KeepCopy();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>
    /// Whoever is not playing now has all that they own in this file alone. It also finds damage before anything is
    /// built on it.
    /// </summary>
    private void KeepCopy()
    {
        var file = Path.Combine(folder!, FileName);
        var coming = $"{file}.new";
        try
        {
            File.Delete(coming);
            PrivateFile.Claim(coming);
            Execute("VACUUM INTO ?1", coming);
            File.Move(coming, file + CopyEnding, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException
            or SqliteException { SqliteErrorCode: not (Corrupt or NotADatabase) })
        {
            Log($"{FileName} was not copied: {error.Message}");
        }
    }

    private static void TakeCopy(string file)
    {
        if (File.Exists(file) || !File.Exists(file + CopyEnding))
            return;
        File.Delete($"{file}-wal");
        File.Delete($"{file}-shm");
        File.Move(file + CopyEnding, file);
    }

    private SqliteCommand Command(string sql, object?[] values)
    {
        if (!_commands.TryGetValue(sql, out var command))
        {
            command = _commands[sql] = new SqliteCommand(sql, _connection);
            for (var number = 1; number <= values.Length; number++)
                command.Parameters.Add(new SqliteParameter($"?{number}", null));
        }

        for (var i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    private void SetAside(SqliteException error)
    {
        Dispose();
        var file = Path.Combine(folder!, FileName);
        var number = 1;
        while (File.Exists($"{file}.damaged{number}"))
            number++;
        foreach (var suffix in new[] { "", "-wal", "-shm" }.Where(suffix => File.Exists(file + suffix)))
            File.Move(file + suffix, $"{file}.damaged{number}{suffix}");
        Log($"{FileName} is damaged and was set aside as {FileName}.damaged{number}: {error.Message}");
    }
}
