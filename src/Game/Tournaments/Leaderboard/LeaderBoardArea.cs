using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>The leaderboard of each level of the main map.</summary>
internal sealed class LeaderBoardArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new WindowSample<LeaderBoardScreen>(
            LeaderBoardScreen.ScreenName,
            window => window.Show(24, RankingSamples.List(400, factor: 210))) { Seconds = 3 },
    ];

    private static LeaderBoardManager_LC Manager => LeaderBoardManager_LC.Instance;

    public override void AddManagers(GameObject managers) => managers.Add<LeaderBoardManager_LC>();

    public override void AddWindows(StackManager stack) =>
        stack.Register<LeaderBoardScreen>();

    public override void TakePlaces(GameObject managers)
    {
        DataBaseManager.SyncCompleted.Add(SyncStep.UserChanged, Manager.ForgetProgress);
        DataBaseManager.SyncCompleted.Add(SyncStep.LeaderBoard, Manager.GetLeaderBoardScoreDetails);

        // a new player's first sync may end before the constants have said how much to fetch
        RemoteConstants.Instance.Applied.Connect(managers, name =>
        {
            if (name == "LCLeaderBoardLevelSlot")
                Manager.After(0, Manager.GetNextSlotLevelData);
        });
        UserProfile.OnDataChanged.Connect(managers, SetPlayersAvatarId);
        LevelPlaces.Instance.Created.Connect(managers, flow => Manager.GetLevelDetailsOnlevelStart(flow.Level.Number));
        LevelPlaces.Instance.Result.Add(ResultOf, order: 1);
    }

    public override void Load() => Manager.GetDummyUsersData();

    private static Action? ResultOf(LevelFlow flow)
    {
        if (!flow.IsWon || !UserProfile.IsMainMap || !Gateway.IsOpen || !LeaderBoardManager_LC.IsLeaderboardEneabled)
            return null;
        var level = flow.Level.Number;
        var entries =
            Manager.GetLevelDetailsOnLevelComplete(level, UserProfile.GetLevelData(level, "")?.LevelScore ?? 0);
        return () => StackManager.Instance.SpawnUIScreen<LeaderBoardScreen>(window => window.Show(level, entries));
    }

    /// <summary>Others see a new name and picture before the next sync. A login has a sync of its own.</summary>
    private static void SetPlayersAvatarId()
    {
        if (!Gateway.IsOpen || !UserProfile.IsIdentityChosen || UserProfile.UniqueId.Length == 0)
            return;
        Change[] changes =
        [
            Change.Set("AvatarId", ProfilePreferences.AvatarId.Value),
            Change.Set("UserName", UsersProfileData.UserName),
        ];
        Gateway.Tables.Update(Tables.Profile, new(UserProfile.UniqueId), changes, Test.AtLeast("LastUnlockedLevel", 0))
            .Report(nameof(SetPlayersAvatarId));
    }
}
