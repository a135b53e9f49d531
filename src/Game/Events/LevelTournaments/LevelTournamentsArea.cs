using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Adverts.Banners;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>The tournaments of five and of ten levels.</summary>
internal sealed class LevelTournamentsArea : Area
{
    /// <summary>Steps of lower order, such as the hand-over of points to a ranking, come before the chest.</summary>
    public const int ChestOrder = 100;

    private static readonly TimeSpan LeastTimeToAnnounce = TimeSpan.FromSeconds(10);

    public override IEnumerable<WindowSample> Samples => TournamentSamples.All;

    private static LevelTournamentManager Lifecycle => LevelTournamentManager.Instance;

    private static TournamentManager Hub => TournamentManager.Instance;

    public override void AddManagers(GameObject managers)
    {
        managers.Add<LevelTournamentManager>();
        managers.Add<TournamentManager>();
    }

    public override void AddWindows(StackManager stack)
    {
        foreach (var kind in TournamentKind.Both)
        {
            stack.Register(
                kind.ScreenName(LevelTournament_Status.StartSuffix), () => new LevelTournament_Status(kind, false));
            stack.Register(
                kind.ScreenName(LevelTournament_Status.RewardsSuffix), () => new LevelTournament_Status(kind, true));
            stack.Register(kind.ScreenName(LevelTournament_Boost.Suffix), () => new LevelTournament_Boost(kind));
            stack.Register(
                kind.ScreenName(LevelTournament_LevelFailed.Suffix), () => new LevelTournament_LevelFailed(kind));
            stack.Register(kind.ScreenName(LevelTournament_Complete.Suffix), () => new LevelTournament_Complete(kind));
            stack.Register(kind.ScreenName(LevelTournament_Rematch.Suffix), () => new LevelTournament_Rematch(kind));
        }

        stack.Register<LevelTournament10_LevelComplete>();
        stack.Register<LevelTournament_closed>();
        stack.Register<LevelTournament_QuitConfirmLevel>();
    }

    public override void TakePlaces(GameObject managers)
    {
        EventCheck.Instance.Kinds.Add(
            EventKind.Level, (() => RemoteConfig.Instance.LevelTournament_MinLevel, Lifecycle.Check));
        Consent.Instance.OnUserAgeFetched.Connect(managers, _ => Lifecycle.InitLevelTournament());
        DataBaseManager.OnUserChanged.Connect(managers, Lifecycle.ForgetPlayer);
        foreach (var kind in TournamentKind.Both)
            JoinMap(kind, managers);
        MapPlaces.Instance.BeforeTravel.Add(Hub.ResetLevelProgressForEvent);
        MapPlaces.Instance.BeforeTravel.Add(Hub.WalkToChest, ChestOrder);
        MapPlaces.Instance.AfterTravel.Add(Hub.Conclude, ChestOrder);
        Lifecycle.Time.Ended.Connect(managers, new EventPopup(
            LevelTournament_closed.ScreenName,
            PopupPriority.RuntimeCondition,
            () => Hub.IsTournamentLevelRunning && !Lifecycle.Time.IsRunning,
            () => TournamentManager.ShowClosed(Hub.Entered!)).Offer);
        JoinLevel(managers);
    }

    public override void Load() => Lifecycle.InitLevelTournament();

    private static void JoinMap(TournamentKind kind, GameObject managers)
    {
        var course = new TournamentCourse(kind);
        LevelPlan.Instance.Series.Add(course);
        MapPlaces.Instance.EventMaps.Add(course);
        MapPlaces.Instance.LeftButtons.Add(new(IsOpen, cell => AddButton(cell, kind.Badge, Lifecycle.Time)));
        MapPlaces.Instance.LeftButtons.Add(new(
            () => Lifecycle.RepeatTime.IsRunning && IsThisKind(),
            cell => AddButton(cell, kind.Badge + "-off", Lifecycle.RepeatTime)));

        var start = new EventPopup(
            kind.ScreenName(LevelTournament_Status.StartSuffix),
            PopupPriority.LevelTournament,
            IsNews);
        MapPopups.Instance.AddCheck(ArrivalCheck.LevelTournament, () =>
        {
            if (!IsNews())
                return;
            StackManager.Instance.EpisodeData = StackManager.Instance.EpisodeData with { CallBoostScreen = false };
            start.Check();
        });
        Lifecycle.Announceable.Connect(managers, start.Offer);

        bool IsThisKind() => ReferenceEquals(Lifecycle.CurrentTournamentDetails?.Kind, kind);

        bool IsOpen() => IsThisKind() && Lifecycle.IsOpen;

        bool IsNews() => IsOpen() && Lifecycle.IsAnnounceable && UserProfile.IsMainMap
            && !TournamentPreferences.Popup.IsSet && Lifecycle.Time.Left > LeastTimeToAnnounce;
    }

    private static void AddButton(UiRect cell, string picture, Countdown time)
    {
        var button = new EventButton(cell, SmallPicture.Of(picture), time, Hub.OnButtonPressed);
        if (!LevelTournamentManager.IsRepeatMode || Lifecycle.RepeatTime.IsRunning)
            return;
        var mark = new UiImage(button.Badge, SmallPicture.Of("icons/event-replay")) { Size = new(40) };
        button.Add(new ReplayMark(mark.Place(At.TopRight, -6, -10)));
    }

    private static void JoinLevel(GameObject managers)
    {
        var level = LevelPlaces.Instance;
        level.BoosterWindow.Add(_ => Hub.Entered?.ScreenName(LevelTournament_Boost.Suffix));
        level.LoadingHint.Add(new(() => Hub.IsTournamentLevelRunning, root =>
        {
            AddHeader(root);
            new UiImage(root, "ui/sync-arrows") { Size = new(84) }.Place(At.Middle, 0, -290)
                .TurnBy(-360, 1.2).SetEase(Ease.Linear).SetLoops(-1);
        }));
        WindowPlaces.Instance.LoadingNews.Add(new(() => Hub.JustWon > 0, AddWin));
        WindowPlaces.Instance.LoadingPicture.Add(new(() => Hub.IsTournamentLevelRunning, AddHeader));
        level.Created.Connect(managers, Hub.OnLevelCreated);
        level.Result.Add(Hub.ResultOf);
        StackManager.Instance.Opened.Connect(managers, window =>
        {
            // unlike the main map's results, these show no interstitial
            if (window is LevelTournament_LevelFailed or LevelTournament10_LevelComplete)
                BannerAdController.Instance.RequestIfWanted();
        });

        var five = TournamentKind.Five;
        EventStakes.Instance.Add(_ => Hub.Entered == five && UserProfile.CurrentLevel > 1 && Hub.CanWinChest
            ? (five.Chest, Texts.Get("txt_level", $"{UserProfile.CurrentLevel - 1}/{five.TotalLevels}")) : null);
        WindowPlaces.Instance.InPlaceOfGoals.Add(new(
            () => Hub.Entered == five, column => _ = new LevelStrip(column, UserProfile.CurrentLevel)));
    }

    private static void AddHeader(UiRect root)
    {
        AddTitle(root);
        if (Hub.Entered == TournamentKind.Five)
            new LevelStrip(root, UserProfile.CurrentLevel).Place(At.Middle, 0, -140);
    }

    private static void AddTitle(UiRect root)
    {
        var kind = Hub.Entered!;
        new UiImage(root, kind.Badge) { Size = new(250) }.Place(At.Middle, 0, 170);
        new TitleRibbon(root, Texts.Get(kind.TitleId), isHard: false).Place(At.Middle, 0, 0);
    }

    /// <summary>One of the five was won, and no result tells it: this picture celebrates instead.</summary>
    private static void AddWin(UiRect root)
    {
        AddTitle(root);
        new LevelStrip(root, Hub.JustWon).Place(At.Middle, 0, -140).StampWin();
        Hub.JustWon = 0;
    }

    /// <summary>Marks a run with other levels, until the player comes back to the map after its announcement.</summary>
    private sealed class ReplayMark(UiImage mark) : Component
    {
        protected override void OnShow() => mark.IsOn = !TournamentPreferences.Popup.IsSet;
    }
}
