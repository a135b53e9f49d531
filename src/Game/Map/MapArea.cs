using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.EpisodeEnd;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Map.SectionList;
using Marrowbloom.Game.Map.SidePanel;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Screens.Update;

namespace Marrowbloom.Game.Map;

/// <summary>The level map and the queue of its popups.</summary>
internal sealed class MapArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(EpisodeScreen.ScreenName, SampleStage.Empty) { Seconds = 4 },
        new(MapContent.ScreenName) { Reached = 75 },
        new(ComingSoon.ScreenName),
        new(ComingSoon.ScreenName) { Look = "won", Reached = UserProfile.PackagedLevels, Before = WinLast },
    ];

    public override void AddManagers(GameObject managers)
    {
        managers.Add<MapPlaces>();
        managers.Add<MapPopups>();
    }

    public override void AddWindows(StackManager stack)
    {
        stack.Register<EpisodeScreen>();
        stack.Register<ComingSoon>();
        stack.Register<EpisodeRewardManager>();
        stack.Register<EpisodeTreasureIntro>();
        stack.Register<EpisodeUnlock>();
        stack.Register<MapContent>();
        stack.Register<MapProgress>();
        stack.Register<SettingsContent>();
    }

    public override void TakePlaces(GameObject managers)
    {
        MapPlaces.Instance.SideTabs.Add(new(MapContent.ScreenName, "ui/tab-map"), order: -1);
        MapPlaces.Instance.SideTabs.Add(new(SettingsContent.ScreenName, "ui/tab-settings"), order: 1);
        MapPlaces.Instance.AfterTravel.Add(ComingSoon.PraiseIfAllIsWon);
        new EventPopup(
            GameUpdateScreen.ScreenName,
            PopupPriority.GameUpdate,
            () => UserProfile.DoShowUpdateScreen,
            GameUpdateScreen.ShowGameUpdateScreen).Checked(ArrivalCheck.GameUpdate);
        MapPopups.Instance.AddCheck(ArrivalCheck.Boosters, () =>
        {
            if (StackManager.Instance.EpisodeData.CallBoostScreen)
                MapPopups.Instance.AddDetailsInPopupList(
                    new(nameof(OpenBoostScreen), PopupPriority.Boost, OpenBoostScreen));
        });
    }

    private static void WinLast() => UserProfile.UpdateLevelData(
        new LevelData { LevelNo = UserProfile.PackagedLevels, LevelStar = 3, LevelScore = 9000 }, save: false);

    private static void OpenBoostScreen() =>
        StackManager.Instance.Find<EpisodeScreen>()?.OpenBoostScreen(UserProfile.CurrentLevel);
}
