using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>Marks on level records that leave nothing but the record.</summary>
public static class LevelRecords
{
    /// <summary>
    /// Makes sure that a retried level has its record; <see cref="LevelData.TotalLevelRetry"/> counts.
    /// </summary>
    public static void UpdateRetryCount(int levelNumber, string theme = "") =>
        UserProfile.CreatenodeWithDefaultValue(levelNumber, theme);

    /// <summary>
    /// The player has said whether they like a level: its record is stored anew, but keeps no opinion.
    /// </summary>
    public static void SetLevelLikeStatus(int levelNumber)
    {
        if (UserProfile.GetLevelData(levelNumber) is { } level)
            UserProfile.UpdateLevelData(level);
    }
}
