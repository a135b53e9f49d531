using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Start;

/// <summary>What follows when a popup was closed: the result of a level leads back to the map, and so on.</summary>
internal static class ClosedWindows
{
    private static readonly string[] LevelResults =
    [
        "LevelComplete",
        "LevelFail",
        "CageModeRewardsPopup",
        "DailyRewardFailed",
        "LevelTournament_5_LevelFailed",
        "LevelTournament_10_LevelFailed",
        "LevelTournament_10_LevelComplete",
    ];

    private static readonly string[] Boosters = ["BoostScreen", "LevelTournament_5_Boost", "LevelTournament_10_Boost"];

    public static void FollowUp(string closed)
    {
        if (closed == "BoostScreen")
        {
            if (StackManager.Instance.Find("EpisodeScreen") is not { IsShown: true })
                OpenMap();
        }
        else if (LevelResults.Contains(closed))
        {
            // the level that was played, with any hint that still lies over it, and below it what was chosen for it
            while (StackManager.Instance.Find("GamePlay") is not null)
                StackManager.Instance.Take(StackManager.Instance.PeekScreen()!);
            TakeTop(Boosters);
            OpenMap();
        }
        else if (closed == "Spin_Reward")
        {
            TakeTop("SpinScreen");
        }
    }

    private static void OpenMap() => StackManager.Instance.SpawnUIScreen("EpisodeScreen", loadTime: 1);

    private static void TakeTop(params string[] names)
    {
        if (StackManager.Instance.PeekScreen() is { } top && names.Contains(top.Name))
            StackManager.Instance.Take(top);
    }
}
