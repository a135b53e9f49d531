using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>
/// The level records of one map, sorted by number, and their file. The file of the tournaments holds the records of
/// several; <see cref="Records"/> are those of the one loaded last.
/// </summary>
internal sealed class LevelStore
{
    // four times the levels that there are: a record beyond it is nonsense, from a file or from the cloud
    private const int HighestLevel = 10000;

    private readonly RecordFile<LevelData> _file;
    private readonly Func<int> _limit;
    private List<LevelData> _records = [];

    /// <param name="file">The player file.</param>
    /// <param name="fields">What it stores.</param>
    /// <param name="limit">The number of levels that there are.</param>
    public LevelStore(PlayerFile file, IReadOnlyList<Field<LevelData>> fields, Func<int> limit)
    {
        _file = new RecordFile<LevelData>(file, "level", fields);
        _limit = limit;
        _file.Open();
    }

    public IReadOnlyList<LevelData> Records => _records;

    public int LastUnlocked { get; set; }

    /// <summary>Takes the records of one theme out of the file. Of two for one level the later counts.</summary>
    public void Load(string theme) =>
        _records = _file.Records.Where(record => record.LevelNo is > 0 and <= HighestLevel && record.Theme == theme)
            .Reverse().DistinctBy(record => record.LevelNo).OrderBy(record => record.LevelNo).ToList();

    public LevelData? Find(int level, string theme)
    {
        for (var i = IndexAfter(level) - 1; i >= 0 && _records[i].LevelNo == level; i--)
        {
            if (_records[i].Theme == theme)
                return _records[i];
        }

        return null;
    }

    /// <summary>Stores a result. Of stars, score and moves left the best ever stored survives.</summary>
    public void Store(LevelData record, bool save)
    {
        if (record.LevelNo > HighestLevel)
            return;
        var old = Find(record.LevelNo, record.Theme);
        KeepBest(record, old);
        // the caller may have changed the live record: what was stored before counts too
        KeepBest(record, _file.Stored(record));
        if (old is null)
            _records.Insert(IndexAfter(record.LevelNo), record);
        else if (old != record)
            _records[_records.IndexOf(old)] = record;
        _file.Store(record, save);
    }

    /// <summary>Makes these the only records of the file.</summary>
    public void Replace(IEnumerable<LevelData> records)
    {
        _records = [.. records.OrderBy(record => record.LevelNo)];
        _file.Replace(_records);
    }

    /// <summary>The numbers below the highest that have no record.</summary>
    public IReadOnlyList<int> MissingLevels() =>
    [
        .. Enumerable.Range(1, _records.Count == 0 ? 0 : _records[^1].LevelNo)
            .Except(_records.Select(record => record.LevelNo)),
    ];

    /// <summary>Forgets records in the file; those in memory stay until the next <see cref="Load"/>.</summary>
    public void Remove(Predicate<LevelData> which) => _file.Remove(which);

    public void Save() => _file.Save();

    public void RaiseLastUnlocked() =>
        LastUnlocked = Math.Min(_records.Count == 0 ? 0 : _records[^1].LevelNo, _limit());

    private static void KeepBest(LevelData record, LevelData? best)
    {
        if (best is null)
            return;
        record.LevelStar = Math.Max(record.LevelStar, best.LevelStar);
        record.LevelScore = Math.Max(record.LevelScore, best.LevelScore);
        record.RemainingMoves = Math.Max(record.RemainingMoves, best.RemainingMoves);
    }

    /// <summary>The place behind the last record of this level.</summary>
    private int IndexAfter(int level)
    {
        int low = 0, high = _records.Count;
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (_records[middle].LevelNo <= level)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }
}
