using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Prize.Windows;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>The prize tournament, which a service of its own runs.</summary>
internal sealed class GameOnArea : Area
{
    public override IEnumerable<WindowSample> Samples =>
    [
        new(GameOnBlastTournament.ScreenName) { Before = RankingSamples.StartPrizes },
        new(GameOnBlastTournament.ScreenName) { Look = "goods", Before = RankingSamples.OfferGoods },
        new(GameOnInfoScreen.ScreenName) { Before = RankingSamples.StartPrizes },
        new WindowSample<GameOnLeaderBoardController>(
            GameOnLeaderBoardController.ScreenName, window => window.Show(RankingSamples.List(420)))
            { Before = RankingSamples.StartPrizes },
        new WindowSample<GameOnTournamentCloseScreen>(
            GameOnTournamentCloseScreen.ScreenName, window => window.Show(RankingSamples.List(30))),
        new WindowSample<GameOnBlastTournament_winner>(
            GameOnBlastTournament_winner.ScreenName,
            window => (window.CurrentRank, window.BlastCount, window.Rewards) = (2, 512, Prizes.Of(2))),
        new WindowSample<GameOnBlastTournament_winner>(
            GameOnBlastTournament_winner.ScreenName,
            window => (window.CurrentRank, window.BlastCount) = (1, 612)) { Look = "no-prize" },
        new WindowSample<GameOnClaimPrizesScreen>(
            GameOnClaimPrizesScreen.ScreenName,
            window => (window.Rank, window.Listed) = (2, [new("Silver", Prizes.TextOf(2), PrizeDetails.InGame, "")])),
    ];

    private static GameOnController Client => GameOnController.Instance;

    public override void AddManagers(GameObject managers) => managers.Add<GameOnController>();

    public override void AddWindows(StackManager stack)
    {
        stack.Register<GameOnBlastTournament>();
        stack.Register<GameOnInfoScreen>();
        stack.Register<GameOnLeaderBoardController>();
        stack.Register<GameOnTournamentCalculatingResult>();
        stack.Register<GameOnTournamentCloseScreen>();
        stack.Register<GameOnBlastTournament_winner>();
        stack.Register<GameOnClaimPrizesScreen>();
    }

    public override void TakePlaces(GameObject managers)
    {
        DataBaseManager.ForEachPlayer(Client.Resume);
        EventCheck.Instance.Kinds.Add(
            EventKind.Prize, (() => RemoteConfig.Instance.BlastTournament_MinLevel, Client.CheckForGameOnTournaments));
        DataBaseManager.OnUserChanged.Connect(managers, Client.ForgetPlayer);
        UserProfile.OnDataChanged.Connect(managers, Client.UpdatePlayerName);
        MapPlaces.Instance.BeforeTravel.AddAtOnce(_ => Client.EnterMatchAndSubmitScore());
        AddButtons();
        Client.Changed.Connect(managers, AnnounceButton);

        var ranking = GameOnLeaderBoardController.ScreenName;
        EventPopup[] popups =
        [
            Popup(ranking, () => Client is { Phase: GameOnPhase.Won, IsRewardpopupViewed: true })
                .Checked(ArrivalCheck.PrizesWon),
            Popup(GameOnTournamentCloseScreen.ScreenName, () => Client.Phase == GameOnPhase.Closed)
                .Checked(ArrivalCheck.PrizesClosed),
        ];
        Client.Changed.Connect(managers, () => Array.ForEach(popups, popup => popup.Offer()));
        Popup(ranking, () => Gateway.IsOpen && Client is
        { IsRunning: true, DoShowLeaderboardAfterLevelComplete: true, IsFirstLevelCompleted: true })
            .Checked(ArrivalCheck.PrizesRanking);
        var unclaimed = Popup(GameOnClaimPrizesScreen.ScreenName, () => Client.DoShowUnclaimed)
            .Checked(ArrivalCheck.PrizesUnclaimed);
        Client.FoundUnclaimed.Connect(managers, unclaimed.Offer);
        var start = Popup(GameOnBlastTournament.ScreenName, () => Client.DoShowStartScreen)
            .Checked(ArrivalCheck.PrizesStart);
        Client.Found.Connect(managers, start.Offer);
        Client.Found.Connect(managers, Popup(ranking, () => Client.IsRunning).OfferIfIdle);

        static EventPopup Popup(string name, Func<bool> isDue) => new(name, PopupPriority.Blast, isDue);
    }

    private static void AddButtons()
    {
        var badge = SmallPicture.Of(Client.Badge);
        Add(() => Client is { Phase: GameOnPhase.Upcoming, UpcomingTime.IsRunning: true },
            cell => new(cell, badge, Client.UpcomingTime, Press, Texts.Get("txtStartsIn")));
        Add(() => Client is { Phase: GameOnPhase.Upcoming, UpcomingTime.IsRunning: false },
            cell => new(cell, badge, Press, Texts.Get("txt_GameOnParticipate")));
        Add(() => Client.Phase == GameOnPhase.Available,
            cell => new(cell, badge, Client.Time, Press, Texts.Get("txtEndsIn")));
        Add(() => Client.IsRunning,
            cell => new EventButton(cell, badge, Client.Time, Press).WithScore(() => Client.Score));
        Add(() => Client.Phase is GameOnPhase.RewardWaiting or GameOnPhase.Won,
            cell => new EventButton(cell, badge, Press, Texts.Get("txtfinished")).WithScore(() => Client.Score));

        static void Add(Func<bool> isShown, Func<UiRect, EventButton> make) =>
            MapPlaces.Instance.LeftButtons.Add(
                new(isShown, cell => make(cell).WithRank(() => Client.Score > 0 ? Client.UserRank : 0)));
    }

    private static void AnnounceButton()
    {
        if (Client.Phase is not (GameOnPhase.None or GameOnPhase.Won or GameOnPhase.Closed) && UserProfile.IsMainMap
            && EpisodeScreen.Seen is not null)
            Client.Host.Sound.Play("GameOnButtonSounds");
    }

    private static void Press()
    {
        if (StackManager.Instance.PeekScreen() is not EpisodeScreen)
            return;
        StackManager.Instance.SpawnUIScreen(Client.Phase switch
        {
            GameOnPhase.Upcoming or GameOnPhase.Available => GameOnBlastTournament.ScreenName,
            GameOnPhase.Running or GameOnPhase.Won => GameOnLeaderBoardController.ScreenName,
            _ => GameOnTournamentCalculatingResult.ScreenName,
        });
    }
}
