using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Levels;

/// <summary>Gives a level that is played again a gentler form when its player needs one.</summary>
public sealed class LevelAverageRetryController : Singleton<LevelAverageRetryController>
{
    private const int LastOfFirstLevels = 20;
    private const int LastWithoutAverages = 40;

    /// <summary>
    /// How all players fare on the first levels. Empty until the cloud is asked, and no rule reads it yet.
    /// </summary>
    public Dictionary<(ObjectiveMode, LevelDifficulty), Episode1AverageLevelData> ObjectiveModes { get; } = [];

    /// <summary>The same for single levels, by their numbers.</summary>
    public Dictionary<int, AllLevelsAverageData> LevelsAverageData { get; } = [];

    /// <summary>Asks the cloud for the averages of a level.</summary>
    public Signal<int> AveragesWanted { get; } = new();

    /// <summary>The difficulty to read for a level that was read before.</summary>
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
        if (retries < 1)
            return current;
        if (isFirstLevel)
            return current == usual ? LevelDifficulty.Easy : LevelDifficulty.Special;
        return level.TotalLevelRetry >= retries ? LevelDifficulty.Special : current;
    }

    /// <summary>
    /// Whether the averages call for another form of a level that was never won. Where they don't, and are not the
    /// cloud's, those are asked for. Play does not ask.
    /// </summary>
    public bool CheckForAlternateOnRetry(LevelData level, LevelDifficulty difficulty)
    {
        if (difficulty == LevelDifficulty.Special || level is not { LevelScore: < 1, LevelNo: > LastWithoutAverages }
            || !LevelsAverageData.TryGetValue(level.LevelNo, out var row)
            || row.UserType != UserProfile.CurrentUserType.ToString())
        {
            return false;
        }

        if (row.Forms.GetValueOrDefault(difficulty)
                is { AverageRetry: >= 1, CheckAverageRetryAfterRetryCount: <= 0 } form
            && form.AverageRetry + GetPercentageOfRetry(form.AverageObjectivePercentage, form.AverageRetry) < 1)
        {
            return true;
        }

        if (!row.IsFetchedFromServer)
            AveragesWanted.Emit(level.LevelNo);
        return false;
    }

    public static int GetPercentageOfRetry(float percentage, int retryCount) =>
        (int)MathF.Ceiling(percentage / 100 * retryCount);

    /// <summary>Without a start, the hours since the earliest date.</summary>
    public static double GetHoursDifferenceFromStartTime(DateTime? startTime) =>
        (IpAddressManager.Now - MomentKind.Past.Check(startTime).GetValueOrDefault()).TotalHours;
}
