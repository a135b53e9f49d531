using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Workbench;

/// <summary>Makes players who have come a long way.</summary>
internal static class Progress
{
    /// <summary>Lets the player of the running game have won all levels before this one.</summary>
    public static void Reach(int level)
    {
        for (var won = 1; won < level; won++)
            UserProfile.UpdateLevelData(new LevelData { LevelNo = won, LevelStar = 1 + won * 7 % 3, LevelScore = 9000 }, save: false);
        UserProfile.CreatenodeWithDefaultValue(level);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = level;
    }
}
