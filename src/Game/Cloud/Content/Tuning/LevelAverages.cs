using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Content.Tuning;

/// <summary>
/// Reads how all players fare into the lists of <see cref="LevelAverageRetryController"/>. Play asks for none.
/// </summary>
public static class LevelAverages
{
    /// <summary>Reads the averages of the first levels, and then those of the player's last level.</summary>
    public static void GetFirstEpisodeLevelsAvgRetry()
    {
        if (!Gateway.IsOpen)
            return;
        Gateway.Tables.ScanEach(Tables.FirstEpisodeAverages, FillLevelAverageRetryData)
            .Do(_ => GetLevelAvgData(UserProfile.LastUnlokedLevel))
            .Report(nameof(GetFirstEpisodeLevelsAvgRetry));
    }

    /// <summary>Reads a level's averages among players of this one's type, unless it has read them before.</summary>
    public static void GetLevelAvgData(int levelNo)
    {
        var known = LevelAverageRetryController.Instance.LevelsAverageData;
        if (!Gateway.IsOpen || known.GetValueOrDefault(levelNo) is { IsFetchedFromServer: true })
            return;
        Gateway.Tables.Load(Tables.LevelAverages, new(levelNo, UserProfile.CurrentUserType.ToString())).Do(row =>
        {
            if (row is not null)
                known[levelNo] = AllLevelsAverageData.Of(row) with { IsFetchedFromServer = true };
        }).Report(nameof(GetLevelAvgData));
    }

    private static void FillLevelAverageRetryData(Row row)
    {
        var data = Episode1AverageLevelData.Of(row);
        if (data.LevelType != LevelDifficulty.NotDefined)
            LevelAverageRetryController.Instance.ObjectiveModes[(data.ObjectiveMode, data.LevelType)] = data;
    }
}
