using System.Text.Json;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>
/// The client of the prize tournament. This part opens the session, finds the tournament and follows it through its
/// phases. Whatever fails is tried again at the next event check.
/// </summary>
public sealed partial class GameOnController : Singleton<GameOnController>, IContest
{
    public const string Picture = "icons/event-prize";

    private bool _isStarting;

    // the service has told of a tournament, and nothing need be asked until a countdown ends
    private bool _isKnown;
    private string _tournamentId = "";

    // counts the resets: a reply from before one belongs to a tournament that is gone
    private int _round;

    public GameOnController() =>
        (Time, UpcomingTime) = (new(this) { Write = Numbers.Days }, new(this) { Write = Numbers.Days });

    public GameOnService Service { get; private set; } = new();

    public GameOnPhase Phase { get; private set; }

    /// <summary>To the end of the live tournament.</summary>
    public Countdown Time { get; }

    /// <summary>To the start of the next one.</summary>
    public Countdown UpcomingTime { get; }

    public string Badge => Picture;

    public bool IsRunning => Phase == GameOnPhase.Running;

    public bool IsFirstLevelCompleted { get; set; }

    public bool DoShowStartScreen { get; set; }

    /// <summary>A win is still to be announced.</summary>
    public bool IsRewardpopupViewed { get; set; }

    public bool DoShowLeaderboardAfterLevelComplete { get; set; }

    /// <summary>The phase has changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>A tournament was found a moment ago: the player's own, which runs on, or one to join.</summary>
    public Signal Found { get; } = new();

    private static bool IsEntered => GameOnPreferences.TournamentId.Value.Length > 0;

    private static string MatchId => GameOnPreferences.MatchId.Value;

    private static DateTime Now => IpAddressManager.Now;

    /// <summary>Lets a tournament that the last run has left go on, before the service has said anything.</summary>
    public void Resume()
    {
        if (!IsEntered || MomentKind.Ranking.Read(GameOnPreferences.TimeEnd.Value) is not { } end || end <= Now)
            return;
        UserRank = GameOnPreferences.UserRank.Value;
        Time.Start(end);
        Become(GameOnPhase.Running);
    }

    public void CheckForGameOnTournaments()
    {
        if (TunedValues.AmazonGameOnEnable.Value != "true" || !Gateway.HasSite(Site.Prizes) || !Gateway.IsOpen
            || _isStarting || _isKnown || GameOnService.ApplicationKey.Length == 0 || !GameOnPlayerRow.HasKey
            || UserProfile.UniqueId.Length == 0)
            return;
        if (Service.HasSession)
        {
            CheckForLiveTournamentRunning();
            return;
        }

        // a registration replaces the player's row, so none is made unless the row is known to hold no token
        _isStarting = true;
        var session = Current(Current(GameOnPlayerRow.CheckForGameOnTournamentStatus()).Next(Restore))
            .Next(Service.Authinticate);
        session.Watch(_ => _isStarting = false);
        Ask(nameof(CheckForGameOnTournaments), session, _ => CheckForLiveTournamentRunning());
    }

    public void EnterInTournament(Action<RequestStatus>? callback = null) =>
        Ask(nameof(EnterInTournament), Service.EnterTournament(_tournamentId), OnEnterTournamentResponse, callback);

    public void UpdatePlayerName()
    {
        if (Service.HasSession)
            Service.UpdatePlayerData().Report(nameof(UpdatePlayerName));
    }

    /// <summary>Forgets the tournament and looks for the next.</summary>
    public void ResetTournamentData()
    {
        if (IsEntered)
        {
            GameOnPreferences.FormerMatch.Value = MatchId;
            GameOnPlayerRow.UpdateTournamentOnClaim();
        }

        Clear();
        After(2, CheckForGameOnTournaments);
    }

    /// <summary>Another player has the device: the cloud's row is theirs, and so will the next session be.</summary>
    public void ForgetPlayer()
    {
        (Service, _earlier, UnclaimedRank) = (new(), [], 0);
        Clear();
    }

    protected override void OnWake()
    {
        Time.Ended.Connect(this, CallAfterTimeOver);
        UpcomingTime.Ended.Connect(this, () =>
        {
            _isKnown = false;
            CheckForGameOnTournaments();
        });
    }

    private Answer<string> Restore((string Token, string TournamentId, string MatchId) row)
    {
        if (row.Token.Length > 0)
        {
            if (IsEntered || row.TournamentId.Length == 0)
                return Answer.Of(row.Token);
            if (row.MatchId == GameOnPreferences.FormerMatch.Value)
                GameOnPlayerRow.UpdateTournamentOnClaim();
            else
                (GameOnPreferences.TournamentId.Value, GameOnPreferences.MatchId.Value) =
                    (row.TournamentId, row.MatchId);
            return Answer.Of(row.Token);
        }

        // a match of a registration that is lost can't be played on
        if (IsEntered)
            Clear(keepsRound: true);

        // a token that isn't stored would be lost with this run, and its match with it
        return Current(GameOnService.RegisterPlayer(UserProfile.GetShortUniqueId()))
            .Check(reply => GameOnService.Needs(reply, "playerToken"))
            .Next(reply => GameOnPlayerRow.InsertGameOnData(reply.Text("playerToken"), reply.Text("externalPlayerId"))
                .Map(_ => reply.Text("playerToken")));
    }

    private void CheckForLiveTournamentRunning()
    {
        GetMatchesByPrizesWon();
        if (IsEntered)
        {
            GetDetails(GameOnPreferences.TournamentId.Value);
            return;
        }

        Current(Service.GetLiveTournaments()).Then(this, live =>
        {
            if (live.Error == GameOnService.NoContent)
                Current(Service.GetUpcomingTournaments()).Do(OnUpcomingTournamentsDetailsResponse);
            else if (live.IsOk)
                GetDetails(live.Value.Field("tournaments").Items().LastOrDefault().Text("tournamentId"));
        });
    }

    private void GetDetails(string id) =>
        Ask(nameof(GetDetails), OrForget(Service.GetSingleLiveTournamentsFromId(id)), CheckForRunningTournament);

    /// <summary>An entered tournament that the service no longer knows makes room for the next.</summary>
    private Answer<T> OrForget<T>(Answer<T> answer)
    {
        Current(answer).Watch(reply =>
        {
            if (IsEntered && reply.Error == GameOnService.NotFound)
                ResetTournamentData();
        });
        return answer;
    }

    private void OnUpcomingTournamentsDetailsResponse(JsonElement reply)
    {
        var tournament = reply.Field("tournaments").Items().FirstOrDefault();
        var start = GameOnService.Moment(tournament, "dateStart");
        if (_isKnown || start <= Now)
            return;
        _isKnown = true;
        UpcomingTime.Start(start);
        GetPrizeDetails(tournament);
        Become(GameOnPhase.Upcoming);
    }

    private void CheckForRunningTournament(JsonElement tournament)
    {
        if (_isKnown)
            return;
        _shouldSaveRank = true;
        var (end, state) = (GameOnService.Moment(tournament, "dateEnd"), tournament.Text("tournamentState"));
        _tournamentId = tournament.Text("tournamentId");
        UpcomingTime.Stop();
        Time.Stop();
        GetPrizeDetails(tournament);
        if (IsEntered && (state == "COMPLETED" || (state == "OPEN" && end <= Now)))
        {
            CallAfterTimeOver();
            return;
        }

        // entered while the clock was ahead
        if (IsEntered && state == "UPCOMING")
        {
            ResetTournamentData();
            return;
        }

        var mayJoin = tournament.Text("canEnter") == "true"
            && (int)(end - Now).TotalMinutes > (IpAddressManager.IsForTesters ? 5 : 120);
        if (IsEntered ? state != "OPEN" : !mayJoin)
        {
            Become(GameOnPhase.None);
            return;
        }

        _isKnown = true;
        GameOnPreferences.TimeEnd.Value = StoredText.Of(end);
        Time.Start(end);
        (DoShowStartScreen, DoShowLeaderboardAfterLevelComplete) = (!IsEntered, true);
        Become(IsEntered ? GameOnPhase.Running : GameOnPhase.Available);
        if (IsEntered)
            CatchUp();
        After(IsEntered ? 1.5 : 2, Found.Emit);
    }

    private void OnEnterTournamentResponse(JsonElement reply)
    {
        if (Phase != GameOnPhase.Available)
            return;
        (GameOnPreferences.TournamentId.Value, GameOnPreferences.MatchId.Value) =
            (reply.Text("tournamentId"), reply.Text("matchId"));
        GameOnPreferences.FormerMatch.Delete();
        GameOnPlayerRow.InsertGameOnPlayerTournamentsData(reply.Text("tournamentId"), MatchId);
        DoShowStartScreen = false;
        Become(GameOnPhase.Running);
        CatchUp();
    }

    private void Clear(bool keepsRound = false)
    {
        _round += keepsRound ? 0 : 1;
        GameOnPreferences.ClearTournament();
        KeptPoints.Delete();
        Time.Stop();
        UpcomingTime.Stop();
        Cancel(nameof(GetMatchDetailFromId));
        ForgetPrizes();
        (UserRank, Awarded, _others) = (0, [], []);
        _isKnown = DoShowStartScreen = IsFirstLevelCompleted = false;
        Become(GameOnPhase.None);
    }

    private void Become(GameOnPhase phase)
    {
        Phase = phase;
        Changed.Emit();
    }

    private Answer<T> Current<T>(Answer<T> answer) => answer.While(() => _round, "that tournament is over");

    private void Ask<T>(string name, Answer<T> answer, Action<T> use, Action<RequestStatus>? callback = null) =>
        Current(answer).Do(use).Report(name, callback);
}
