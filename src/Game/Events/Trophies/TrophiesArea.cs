using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Events.Trophies.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelLost;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Store.Purchases;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>The trophy run.</summary>
internal sealed class TrophiesArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(TrophyTournamentScreen.ScreenName) { Before = () => StartSample(streak: 4) },
        new(TrophyTournamentScreen.ScreenName) { Look = "rising", Before = RaiseSample, Seconds = 1.2 },
        new(Trophy_Reward.ScreenName) { Before = () => StartSample(streak: 5), Seconds = 3 },
        new(Trophy_Loss.ScreenName) { Before = () => StartSample(streak: 5) },
        new(TrophyTournamentScreen.ScreenName) { Look = "lost", Before = LoseSample, Seconds = 4 },
        new(BoostScreen.ScreenName) { Look = "trophy", Before = () => StartSample(streak: 3) },
        new(LevelFail.ScreenName, SampleStage.OutOfMoves) { Look = "trophy", Before = LoseSample, Seconds = 3 },
        new(QuitConfirmLevel.ScreenName, SampleStage.Level) { Look = "trophy", Before = () => StartSample(streak: 3) },
        new(EpisodeScreen.ScreenName, SampleStage.Empty)
        { Look = "trophy", Before = () => StartSample(streak: 3), Seconds = 4 },
        new(GamePlayUI.ScreenName, SampleStage.Empty)
        { Look = "trophy", Before = () => StartSample(streak: 5), Seconds = 6 },
    ];

    private static TrophyTournamentManager Event => TrophyTournamentManager.Instance;

    public override void AddManagers(GameObject managers) => managers.Add<TrophyTournamentManager>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register<TrophyTournamentScreen>();
        stack.Register<Trophy_Reward>();
        stack.Register<Trophy_Loss>();
    }

    public override void TakePlaces(GameObject managers)
    {
        EventCheck.Instance.Kinds.Add(
            EventKind.Trophy,
            (() => RemoteConfig.Instance.TrophyTournamentMinlevel, Event.GetTrophyTournamentDetails));
        InAppDataManager.Instance.RunningEvents.Add(EventKind.Trophy, () => Event.IsTrophyRunning);
        JoinMap(managers);
        JoinLevel(managers);
    }

    public override void Load() => Event.InitTrophyTournament();

    private static void JoinMap(GameObject managers)
    {
        MapPlaces.Instance.LeftButtons.Add(
            new(() => Event.IsTrophyRunning, cell =>
                ShowCup(new EventButton(cell, EmblemOf(Trophy.Gold), Event.Time, OnTrophyTournamentPressed).Badge)),
            order: 1);
        foreach (var trophy in TrophyRules.Cups)
        {
            MapPlaces.Instance.FrameMarks.Add(new(
                () => UserProfile.IsMainMap && Event.CupOnFrame == trophy,
                cell => Petals.Spark(new TrophySwitch(cell) { Size = new(54) })));
        }

        MapPlaces.Instance.WhenReached.Add(_ => Event.CheckAndChangeTrophy());

        var window = new EventPopup(TrophyTournamentScreen.ScreenName, PopupPriority.Trophy, () => Event.IsTrophyRunning
            && (!ProfilePreferences.TrophyTournamentPopup.Value
                || Event.TrophyStatusCount != TrophyTournamentManager.GetTrophyStatus()));
        Event.Started.Connect(managers, window.Checked(ArrivalCheck.Trophy).Offer);
        new EventPopup(Trophy_Loss.ScreenName, PopupPriority.Trophy, () => !TrophyPreferences.LossPopup.Value
            && Event.TrophyStatusCount == TrophyRules.LongestStreak && TrophyTournamentManager.GetTrophyStatus() > 0)
            .Checked(ArrivalCheck.TrophyLost);
    }

    private static void JoinLevel(GameObject managers)
    {
        foreach (var trophy in TrophyRules.Cups)
        {
            WindowPlaces.Instance.Booster.Rows.Add(
                new(() => Event.AtStake == trophy, column => _ = new TrophyCard(column, trophy)));
            WindowPlaces.Instance.Lost.Rows.Add(
                new(() => Event.JustLost == trophy, column => _ = new TrophyCard(column, trophy, isLost: true)));
        }

        LevelPlaces.Instance.Created.Connect(managers, flow =>
        {
            Event.NoteStart(flow.Level.Number);
            flow.Level.Won.Connect(flow, () => Event.NoteResult(flow.Level.Number, isWon: true));
            new TrophyPowers(flow, Event.AtStake).CallPlaceTrophyPowers();
        });
        LevelPlaces.Instance.BeforeResult.AddAtOnce(flow =>
        {
            if (!flow.IsWon)
                Event.NoteResult(flow.Level.Number, isWon: false);
        });
        EventStakes.Instance.Add(_ => Event.AtStake == Trophy.None ? null : (Event.AtStake.Cup(), ""));
        WindowPlaces.Instance.InPlaceOfGoals.Add(new(() => Event.AtStake != Trophy.None, column =>
            _ = new RewardRow(
                column, Panel.ContentWidth, RewardPictures.Of(TrophyTournamentManager.PowersOf(Event.AtStake)))));
    }

    private static string EmblemOf(Trophy trophy) => SmallPicture.Of(trophy.Cup());

    /// <summary>The cup that the player holds; the golden one in grey while they hold none.</summary>
    private static void ShowCup(UiImage badge)
    {
        Trophy? shown = null;
        badge.Add(new Watcher(() =>
        {
            if (Event.CupOnFrame == shown)
                return;
            shown = Event.CupOnFrame;
            badge.Sprite = badge.Host.Assets.Sprite(EmblemOf(shown is Trophy.None ? Trophy.Gold : shown.Value));
            badge.Tint = shown is Trophy.None ? Colour.Hex("#8D8496") : Colour.White;
        }));
    }

    private static void OnTrophyTournamentPressed() => StackManager.Instance.SpawnUIScreen<TrophyTournamentScreen>(
        window => window.IsTrophyBtnPressed = true);

    private static void RaiseSample()
    {
        StartSample(streak: 4);
        Event.TrophyStatusCount = 3;
    }

    private static void LoseSample()
    {
        StartSample(streak: 4);
        ProfilePreferences.TrophyStatus.Delete();
    }

    private static void StartSample(int streak)
    {
        ProfilePreferences.TrophyTournamentEndTime.Value = ProfilePreferences.TrophyEventCompleteUnbiased.Value =
            StoredText.Of(IpAddressManager.Now.AddHours(40.7));
        ProfilePreferences.TrophyTournamentStartReward.Value =
            "Rocket_1;Rocket_1,Bomb_1;Rocket_1,Bomb_1,Rainbow_1,MovesPlus_1";
        ProfilePreferences.TrophyStatus.Value = $"{streak}_{UserProfile.LastUnlokedLevel - 1}";
        ProfilePreferences.TrophyTournamentPopup.Value = true;
        Event.InitTrophyTournament();
    }
}
