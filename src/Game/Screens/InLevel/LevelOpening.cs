using Marrowbloom.Board.Boosters;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>The one way into a level.</summary>
public static class LevelOpening
{
    /// <summary>
    /// Opens the level below a loading picture and takes a life for it. A level that can't be read costs none and leads
    /// to the map.
    /// </summary>
    /// <param name="level">The level's number.</param>
    /// <param name="loadTime">Seconds for which the loading picture covers the screen.</param>
    /// <param name="boosters">What the player takes along.</param>
    public static void SpawnGameplay(int level, double loadTime = 1.5, IReadOnlyList<PowerDetails>? boosters = null)
    {
        UserProfile.CurrentLevel = level;
        LevelMarks.NoteStart();
        var display = StackManager.Instance.SpawnUIScreen<GamePlayUI>(
            window => window.Boosters = boosters ?? [], loadTime);
        if (display is { Level: null })
            Refuse();
        else
            LifeController.Instance.ReduceLife(1);
    }

    private static void Refuse()
    {
        LevelExit.ToMap();
        StackManager.Instance.ShowMessage("txt_error", "txtLevelUnreadable");
    }
}
