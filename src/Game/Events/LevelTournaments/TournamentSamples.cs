using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Screens.Rescue;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>The tournaments' windows and maps as players meet them.</summary>
internal static class TournamentSamples
{
    private const string Chest = "Coin_50,Hammer_1,Rainbow_1,InfiniteLife_2";

    public static IEnumerable<WindowSample> All =>
    [
        .. TournamentKind.Both.SelectMany(Of),
        Sample(EpisodeScreen.ScreenName, WinOfTheFive, SampleStage.Empty) with { Look = "won", Seconds = 1.1 },
        Sample(LevelTournament10_LevelComplete.ScreenName, WinOfTheTen, SampleStage.Won),
        Sample(LevelTournament_QuitConfirmLevel.ScreenName, () => Enter(TournamentKind.Five), SampleStage.Level),
        Sample(RescueScreenNew.ScreenName, () => Enter(TournamentKind.Five),
            SampleStage.OutOfMoves) with { Look = "five" },
    ];

    private static IEnumerable<WindowSample> Of(TournamentKind kind) =>
    [
        Sample(EpisodeScreen.ScreenName, () => Enter(kind), SampleStage.Empty) with { Look = kind.Theme, Seconds = 4 },
        Sample(kind.ScreenName(LevelTournament_Status.StartSuffix), () => Start(kind)),
        Sample(kind.ScreenName(LevelTournament_Status.RewardsSuffix), () => Enter(kind)) with { Seconds = 3 },
        Sample(kind.ScreenName(LevelTournament_Boost.Suffix), () => Enter(kind)) with { Seconds = 3 },
        Sample(kind.ScreenName(LevelTournament_LevelFailed.Suffix), () => Lose(kind), SampleStage.OutOfMoves),
        Sample(kind.ScreenName(LevelTournament_Rematch.Suffix), () => Complete(kind)),
        new WindowSample<EventCompleted>(
            kind.ScreenName(LevelTournament_Complete.Suffix), window =>
                window.Rewards = RewardList.GetRewardsList(Chest))
        { Before = OfferSharing, Seconds = 3 },
    ];

    private static WindowSample Sample(string name, Action before, SampleStage stage = SampleStage.Map) =>
        new(name, stage) { Before = before };

    private static void Start(TournamentKind kind)
    {
        TournamentPreferences.Popup.Value = true;
        var reached = UserProfile.LastUnlokedLevel;
        UserProfile.LastUnlokedLevel = RemoteConfig.Instance.LevelTournament_MinLevel + 1;
        var end = StoredText.Of(IpAddressManager.Now.AddHours(53.4));
        LevelTournamentManager.Instance.StartLevelTournament(
            new(new Row { ["EventType"] = kind.Theme, ["EndDate"] = end, ["Rewards"] = Chest }));
        UserProfile.LastUnlokedLevel = reached;
    }

    internal static void Enter(TournamentKind kind)
    {
        Start(kind);
        UserProfile.GetThemeLevelDetails(kind.Theme);
        UserProfile.CreatenodeWithDefaultValue(2, kind.Theme);
        UserProfile.CreatenodeWithDefaultValue(3, kind.Theme);
        TournamentManager.Instance.StartTournamentLevels();
    }

    private static void OfferSharing() => Constants.IsFacebookAvailable = true;

    private static void WinOfTheFive()
    {
        Enter(TournamentKind.Five);
        TournamentManager.Instance.JustWon = 2;
    }

    private static void WinOfTheTen()
    {
        OfferSharing();
        Enter(TournamentKind.Ten);
    }

    private static void Lose(TournamentKind kind)
    {
        Enter(kind);
        LifeController.Instance.ReduceLife(2);
    }

    private static void Complete(TournamentKind kind)
    {
        Start(kind);
        LevelTournamentManager.Instance.Complete();
    }
}
