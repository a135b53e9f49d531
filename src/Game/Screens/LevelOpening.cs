using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Screens;

/// <summary>The one way into a level.</summary>
public static class LevelOpening
{
    /// <summary>Opens the level below a loading picture and takes a life for it.</summary>
    public static void SpawnGameplay(int level, double loadTime = 1.5)
    {
        UserProfile.CurrentLevel = level;
        if (StackManager.Instance.SpawnUIScreen("GamePlay", loadTime) is not null)
            LifeController.Instance.ReduceLife(1);
    }
}
