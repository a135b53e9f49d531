namespace Marrowbloom.Game.Cloud.Sync.Levels;

/// <summary>
/// What follows from the device's and the cloud's level results. Neither side ever loses a score or a star.
/// </summary>
/// <param name="Store">The results that the device's records are raised to, or made from.</param>
/// <param name="Upload">The levels whose records the cloud gets after that, in rising order.</param>
public sealed record LevelMerge(IReadOnlyList<LevelResult> Store, IReadOnlyList<int> Upload)
{
    /// <param name="device">The device's records.</param>
    /// <param name="cloud">The cloud's rows.</param>
    /// <param name="last">The last unlocked level.</param>
    /// <param name="total">The number of levels that there are.</param>
    /// <param name="draw">Makes up the result of a passed level; null where its document can't be read.</param>
    public static LevelMerge CompareServerLevels(
        IEnumerable<LevelResult> device,
        IEnumerable<LevelResult> cloud,
        int last,
        int total,
        Func<int, LevelResult?> draw)
    {
        var records = ByLevel(device);
        var rows = ByLevel(cloud.Where(row => row.LevelNo >= 1 && row.LevelNo <= total));
        var store = new Dictionary<int, LevelResult>();
        var upload = new HashSet<int>(records.Keys);
        var highest = Math.Max(last, rows.Keys.DefaultIfEmpty().Max());
        for (var level = 1; level <= highest; level++)
        {
            var row = rows.GetValueOrDefault(level, new(level));
            var hasRecord = records.TryGetValue(level, out var record);
            if (level < last && row.Score == 0 && record.Score == 0 && draw(level) is { } drawn)
            {
                store[level] = hasRecord ? drawn with { ObjectiveType = null } : drawn;
                upload.Add(level);
            }
            else if (!hasRecord)
            {
                store[level] = row;
                if (level == last)
                    upload.Add(level);
            }
            else
            {
                if (row.Score > record.Score || row.Stars > record.Stars)
                    store[level] = new(level, Math.Max(row.Score, record.Score), Math.Max(row.Stars, record.Stars));
                if (row.Score > 0 && row.Score >= record.Score && row.Stars >= record.Stars)
                    upload.Remove(level);
            }
        }

        // the last level was won, but the game ended before it opened the next
        var isLastWon = records.GetValueOrDefault(last).Score > 0 || store.GetValueOrDefault(last).Score > 0;
        if (isLastWon && highest == last && last < total && !records.ContainsKey(last + 1))
        {
            upload.Add(last);
            store[last + 1] = new(last + 1);
        }

        return new([.. store.Values], [.. upload.Order()]);
    }

    /// <summary>The passed levels that have a score on neither side: those for which a merge draws one.</summary>
    public static IEnumerable<int> Unscored(IEnumerable<LevelResult> bothSides, int last) =>
        Enumerable.Range(1, Math.Max(0, last - 1))
            .Except(bothSides.Where(result => result.Score > 0).Select(result => result.LevelNo));

    private static Dictionary<int, LevelResult> ByLevel(IEnumerable<LevelResult> results) =>
        results.DistinctBy(result => result.LevelNo).ToDictionary(result => result.LevelNo);
}
