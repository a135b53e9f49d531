using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Levels;

/// <summary>Gives a level that is played again a gentler form when its player needs one.</summary>
public static class LevelAverageRetryController
{
    private const int LastOfFirstLevels = 20;

    /// <param name="level">The level's record.</param>
    /// <param name="current">The difficulty that was read last.</param>
    /// <param name="usual">The level's own difficulty.</param>
    public static LevelDifficulty CheckForAlternateLevel(
        LevelData level, LevelDifficulty current, LevelDifficulty usual)
    {
        var isFirstLevel = level.LevelNo <= LastOfFirstLevels;
        if (isFirstLevel && current != usual && (level.DifficultyBy == DifficultyReason.Reset
            || (level.DifficultyBy == DifficultyReason.GoodPlay && level.TotalLevelRetry == 1)))
            return usual;

        var retries = LevelPreferences.AverageRetries(level.LevelNo).Value;
        if (retries < 1) return current;
        if (isFirstLevel) return current == usual ? LevelDifficulty.Easy : LevelDifficulty.Special;
        return level.TotalLevelRetry >= retries ? LevelDifficulty.Special : current;
    }
}
