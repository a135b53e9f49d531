using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Board;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Opens a level as the game does and plays the first taps.</summary>
internal static class LevelStage
{
    private const double LongestMove = 30;

    private static GamePlay? Level => (StackManager.Instance.Find("GamePlay") as GamePlayUI)?.Level;

    public static void Open(int number)
    {
        UserProfile.CurrentLevel = number;
        StackManager.Instance.SpawnUIScreen("GamePlay");
        if (Level is null)
            throw new UsageException($"level {number} can't be opened");
    }

    /// <summary>Taps cells, each as "row,column", and ends as soon as the last tap is made. Without taps it ends when the
    /// board is the player's.</summary>
    public static void Play(GameHost host, string taps)
    {
        Await(host);
        foreach (var tap in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            Await(host);
            var (row, column) = Arguments.Pair(tap, ',');
            Level!.Input.Tap(new CellPlace(row, column));
        }
    }

    private static void Await(GameHost host)
    {
        if (!host.RunUntil(() => Level!.Input.IsOpen, LongestMove))
            throw new UsageException("the board does not come to rest");
    }
}
