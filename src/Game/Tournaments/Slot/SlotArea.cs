using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Points;
using Marrowbloom.Game.Tournaments.Slot.Windows;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>The star tournament and the blast tournament.</summary>
internal sealed class SlotArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        .. SamplesOf(SlotKind.Star, () => SlotTournaments.Star, rank: 1),
        .. SamplesOf(SlotKind.Blast, () => SlotTournaments.Blast, rank: 7),
        new WindowSample<StarTournament_Help>(StarTournament_Help.ScreenName, window => window.Stars = 1),
    ];

    public override void AddManagers(GameObject managers) => managers.Add(new SlotTournaments(
        managers.Add(new TournamentController(SlotKind.Star)), managers.Add(new TournamentController(SlotKind.Blast))));

    public override void AddWindows(StackManager stack)
    {
        foreach (var tournament in SlotTournaments.Both)
        {
            var kind = tournament.Kind;
            stack.Register(kind.StartScreen, () => new TournamentStartScreen(tournament));
            stack.Register(kind.RankingScreen, () => new TournamentScreen(tournament));
            stack.Register(kind.WinnerScreen, () => new Tournament_winner(tournament));
            stack.Register(kind.ClosedScreen, () => new TournamentClosedScreen(tournament));
            stack.Register(kind.RescueScreen, () => new TournamentRescueScreen(tournament));
        }

        stack.Register<StarTournament_Help>();
        stack.Register<StarTournamentSetName>();
    }

    public override void TakePlaces(GameObject managers)
    {
        Join(
            SlotTournaments.Star, EventKind.Star, managers,
            (ArrivalCheck.StarsWon, ArrivalCheck.StarsStart, ArrivalCheck.StarsClosed, ArrivalCheck.StarsRanking));
        Join(
            SlotTournaments.Blast, EventKind.Blast, managers,
            (ArrivalCheck.BlastsWon, ArrivalCheck.BlastsStart, ArrivalCheck.BlastsClosed, ArrivalCheck.BlastsRanking));
        MapPlaces.Instance.WhileStarsLand.Add(_ => AwaitStars());
        StackManager.Instance.Opened.Connect(managers, StarTournament_Help.CheckForTournamentHelp);
    }

    private static void Join(
        TournamentController tournament, EventKind eventKind, GameObject managers,
        (ArrivalCheck Won, ArrivalCheck Start, ArrivalCheck Closed, ArrivalCheck Ranking) places)
    {
        // not in Load: five levels whose time ran out since the last run hand their points over in theirs
        DataBaseManager.ForEachPlayer(tournament.Resume);

        var kind = tournament.Kind;
        EventCheck.Instance.Kinds.Add(eventKind, (() => kind.MinLevel, tournament.InitTournament));
        DataBaseManager.OnEventsEnded.Connect(managers, tournament.ResetTournamentData);
        UserProfile.OnDataChanged.Connect(managers, tournament.UpdateUserName);
        MapPlaces.Instance.LeftButtons.Add(
            new(() => tournament.IsRunning || tournament.DoShowRewardScreen, cell => AddButton(cell, tournament)));

        EventPopup[] popups =
        [
            Popup(kind.RankingScreen, () => tournament is { DoShowRewardScreen: true, IsRewardpopupViewed: true })
                .Checked(places.Won),
            Popup(kind.StartScreen, () => tournament.DoShowStartScreen).Checked(places.Start),
            Popup(kind.ClosedScreen, () => tournament.DoShowCloseScreen).Checked(places.Closed),
        ];
        tournament.OnTournamentScreenStatus.Connect(managers, () => Array.ForEach(popups, popup => popup.Offer()));
        Popup(kind.RankingScreen, () => Gateway.IsOpen && tournament.IsRunning
            && tournament.DoShowLeaderboardAfterLevelComplete && tournament.IsFirstLevelCompleted)
            .Checked(places.Ranking);
        var firstList = Popup(kind.RankingScreen, () => tournament.IsRunning && tournament.DoShowLeaderboardInEpisode);
        tournament.OnTournamentUserListFetched.Connect(managers, firstList.OfferIfIdle);

        static EventPopup Popup(string name, Func<bool> isDue) => new(name, PopupPriority.Blast, isDue);
    }

    private static void AddButton(UiRect cell, TournamentController tournament)
    {
        var button = new EventButton(cell, SmallPicture.Of(tournament.Badge), tournament.Time, Press)
            .WithRank(() => tournament.UserRank);
        if (tournament.Kind.IsStar)
            MapPlaces.Instance.StarLanded.Connect(
                button,
                star => Flights.SlerpTournamentStar(button, star.Number, star.Place, doScaleButton: star.Number == 1));

        void Press()
        {
            if (tournament.Kind.IsStar && !Gateway.IsOpen)
                Connection.TellOfFailure();
            else if (StackManager.Instance.PeekScreen() is EpisodeScreen)
                StackManager.Instance.SpawnUIScreen(tournament.Kind.RankingScreen);
        }
    }

    private static IEnumerator<Wait> AwaitStars()
    {
        if (SlotTournaments.Star.IsRunning && UserProfile.IsMainMap)
            yield return Wait.Seconds(Flights.StarsTime);
    }

    private static WindowSample[] SamplesOf(SlotKind kind, Func<TournamentController> tournament, int rank) =>
    [
        new(kind.StartScreen) { Before = () => RankingSamples.Start(tournament()) },
        new WindowSample<TournamentScreen>(
            kind.RankingScreen, window => window.Show(RankingSamples.List(kind.IsStar ? 340 : 50)))
            { Before = () => RankingSamples.Start(tournament()) },
        new WindowSample<TournamentClosedScreen>(kind.ClosedScreen, window => window.Show(RankingSamples.List(40))),
        new WindowSample<Tournament_winner>(
            kind.WinnerScreen, window =>
                (window.CurrentRank, window.BlastCount, window.Rewards) = (rank, 700 / rank, Prizes.Of(rank))),
        new(kind.RescueScreen, SampleStage.OutOfMoves),
    ];
}
