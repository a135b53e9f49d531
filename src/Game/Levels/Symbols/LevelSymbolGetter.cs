using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Levels.Symbols;

/// <summary>The levels' symbols, from the table that the build makes of their goals. No map shows them yet.</summary>
public sealed class LevelSymbolGetter : Singleton<LevelSymbolGetter>
{
    private readonly Dictionary<(int, bool IsSpecial, bool IsRuntime), IReadOnlyList<LevelSymbolsInfo>> _answers = [];

    /// <summary>
    /// In the order of the levels. A packaged episode is as long as its whole map here, so the first holds them all; a
    /// downloaded one is its own section.
    /// </summary>
    public IReadOnlyList<LevelSymbolsInfo> GetLevelSymbolsForEpisode(int episodeNo)
    {
        var isSpecial = UserProfile.GetCurrentRunningSpecialTheme() is { Length: > 0 } theme
            && theme == Constants.CurrentSpecialEvent;
        var isRuntime = LevelPlan.IsInRuntimeEpisode;
        if (_answers.TryGetValue((episodeNo, isSpecial, isRuntime), out var known))
            return known;
        var (length, rows) = isSpecial ? (UserProfile.TotalSpecialEventLevles, Packaged(isSpecial))
            : isRuntime ? (Episodes.Levels, LevelPlan.Instance.RuntimeEpisode(episodeNo)?.Levelsymbols ?? [])
            : (UserProfile.TotalLevels, Packaged(isSpecial));
        return _answers[(episodeNo, isSpecial, isRuntime)] =
        [
            .. from row in rows
               from level in row.LevelNos
               where (level - 1) / length + 1 == episodeNo
               orderby level
               select new LevelSymbolsInfo(level, row.LevelSymbol, row.HardLevel.Contains(level)),
        ];
    }

    // the rows of the special event bear its folder before their name
    private static IEnumerable<LevelSymbolData> Packaged(bool isSpecial) =>
        from row in PackagedTable.Rows("LevelSymbols")
        where row.Name.Contains('/') == isSpecial
        select new LevelSymbolData(
            row.Levels,
            Enum.Parse<LevelSymbol>(row.Name.Split('/')[^1]),
            Array.FindAll(row.Levels, LevelDifficultiesGetter.IsHard));
}
