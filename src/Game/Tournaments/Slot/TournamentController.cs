using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Content.NewLevels;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot;

/// <summary>
/// The life of a star or a blast tournament: joining, points, the slot's list, the result and its prize. Points are
/// stored first and sent then, and of two totals the higher holds.
/// </summary>
public sealed class TournamentController : Component, IContest
{
    private static readonly TimeSpan LeastTimeToJoin = TimeSpan.FromHours(2);

    private readonly SlotTables _tables;
    private IReadOnlyList<RankEntry> _others = [];
    private Action<RequestStatus>? _claimants;

    // the cloud has shown the player's entry in this run of the game
    private bool _isConfirmed;

    // the next list is the first since then: what others did while the game was closed is no fall to be watched
    private bool _shouldSaveRank;

    // counts the resets: a reply from before one belongs to a tournament that is gone
    private int _round;

    public TournamentController(SlotKind kind) => (Kind, _tables, Time) = (kind, new(kind), new(this));

    public SlotKind Kind { get; }

    public Countdown Time { get; }

    public string Badge => Kind.Badge;

    public bool IsRunning => Time.IsRunning;

    public int Score => Stored.TotalScore.Value;

    public int UserRank { get; private set; }

    public Preference<string> KeptPoints => Kind.KeptPoints;

    /// <summary>The slot with the player, as it was last read.</summary>
    public IReadOnlyList<RankEntry> Players => Ranks.Of([new("", Score, IsOwn: true), .. _others]);

    public bool IsFirstLevelCompleted { get; set; }

    public bool DoShowStartScreen { get; set; }

    public bool DoShowRewardScreen { get; private set; }

    public bool DoShowCloseScreen { get; private set; }

    /// <summary>A win is still to be announced.</summary>
    public bool IsRewardpopupViewed { get; set; }

    public bool DoShowLeaderboardAfterLevelComplete { get; set; }

    public bool DoShowLeaderboardInEpisode { get; set; }

    /// <summary>It has been joined or decided: a window may be due.</summary>
    public Signal OnTournamentScreenStatus { get; } = new();

    public Signal OnTournamentUserListFetched { get; } = new();

    /// <summary>The time is up, or the tournament is forgotten.</summary>
    public Signal Stopped { get; } = new();

    /// <inheritdoc cref="SlotTables.UsesScripts"/>
    public bool UsesScripts { get => _tables.UsesScripts; set => _tables.UsesScripts = value; }

    private SlotPreferences Stored => Kind.Stored;

    private bool IsJoined => Stored.Id.Value != 0;

    // nothing is left to earn points with, unless more levels are announced
    private bool IsAtEndOfMap => UserProfile.LastUnlokedLevel >= UserProfile.TotalLevels + (Kind.IsStar ? 1 : 0)
        && UserProfile.LastUnlokedLevel >= ContentPreferences.LevelUpdateForVersion(UserProfile.AppVersion).Value;

    // joined while the clock was ahead; a result stands whatever the clock says
    private bool NeverWas => IsJoined && Stored.FinalRank.Value == 0
        && (MomentKind.Day.Refuses(Stored.StartTime.Value) || MomentKind.Ranking.Refuses(Stored.EndTime.Value));

    /// <summary>Lets a tournament that the last run has left go on, before the cloud has said anything.</summary>
    public void Resume()
    {
        if (!IsJoined || NeverWas || Stored.FinalRank.Value > 0
            || StoredText.Date(Stored.EndTime.Value) is not { } end || end <= IpAddressManager.Now)
            return;
        Time.Start(end);
        if (UserRank == 0)
            UserRank = Stored.UserRank.Value;
    }

    /// <summary>Joins the tournament that is live, or takes up the one that was joined.</summary>
    public void InitTournament()
    {
        if (!Gateway.IsOpen || UserProfile.UniqueId.Length == 0)
            return;
        if (NeverWas)
            ResetTournamentData();
        if (_isConfirmed)
            GetUsersList();
        else if (IsJoined)
            Ask("checkForTournamentTimeHelper 1", _tables.LoadEntry(), entry => TakeEntry(entry, isNew: false));
        else if (!IsAtEndOfMap)
            EventTables.FindLiveRow(Kind.Schedule, CheckTournamentEntry);
    }

    public void GetUsersList()
    {
        if (IsJoined && Gateway.IsOpen)
            Ask($"Get{Kind.Word}TournamentUserList", _tables.ReadSlot(), TakeList);
    }

    public void IncreamentTournamentScore(int points, bool sends = true)
    {
        if (!IsRunning)
            return;
        Stored.TotalScore.Value = Score.Plus(points);
        UserRank = RankOf(Score);
        if (sends)
            CallUpdateTournamentScore();
    }

    public int RankOf(int score) => _others.Count > 0 ? Ranks.RankOf(score, _others) : UserRank;

    public void UpdateUserName()
    {
        if (IsJoined && Gateway.IsOpen)
            _tables.WriteName().Report($"Update{Kind.Word}TournamentUserName");
    }

    /// <summary>
    /// Marks the prize as claimed, pays it and ends the tournament. However often it is asked, it pays once.
    /// </summary>
    public void CallClaim(Action<RequestStatus> callback)
    {
        var isUnderWay = _claimants is not null;
        _claimants += callback;
        if (isUnderWay)
            return;
        if (!DoShowRewardScreen)
        {
            After(0, () => EndClaim(RequestStatus.Success));
            return;
        }

        Stored.RewardClaimStatus.Value = true;
        var claim = Host.Preferences.TryKeep() ? _tables.TakeClaim() : Answer.Error<bool>("the claim was not saved");
        Current(claim).Do(isOwn =>
        {
            if (isOwn)
                PayAndReset();
            else
                ResetTournamentData();
        });
        claim.Check(isOwn => isOwn
            ? Reply<Done>.Of(default)
            : Reply<Done>.Failed("another device has claimed the prize"))
            .Report($"Update{Kind.Word}TournamentClaimStatus", EndClaim);
    }

    public void ResetTournamentData()
    {
        _round++;
        if (Kind.IsStar)
            SlotPreferences.PreviousLevelHelp.Value = true;
        Stored.Clear();
        KeptPoints.Delete();
        Time.Stop();
        (_others, UserRank) = ([], 0);
        _isConfirmed = DoShowStartScreen = DoShowRewardScreen = DoShowCloseScreen = IsFirstLevelCompleted = false;
        Stopped.Emit();
    }

    protected override void OnWake() => Time.Ended.Connect(this, CallAfterTimerStop);

    private void CallAfterTimerStop()
    {
        DoShowStartScreen = false;
        Stopped.Emit();
        InitTournament();
    }

    private void CheckTournamentEntry(EventRow live)
    {
        if (!IsJoined && SlotTables.HasRoom(live.Row) && live.Left > LeastTimeToJoin
            && live.Row.Int("Tournament_Id") != 0)
            Ask("checkForTournamentTimeHelper 1", _tables.Enter(live), entry => TakeEntry(entry, isNew: true));
    }

    private void TakeEntry(Row? entry, bool isNew)
    {
        if (_isConfirmed)
            return;
        if (entry is null || entry.Int("isClaim") != 0)
        {
            if (entry is not null && Stored.RewardClaimStatus.Value && SlotTables.IsOwnClaim(entry))
                PayAndReset();
            else
                ResetTournamentData();
            return;
        }

        _isConfirmed = _shouldSaveRank = true;
        (Stored.Id.Value, Stored.SlotId.Value) = (entry.Int("Tournament_Id"), entry.Int("SlotNo"));
        (Stored.StartTime.Value, Stored.EndTime.Value) = (entry.Text("StartTime"), entry.Text("EndTime"));
        Stored.TotalScore.Value = Math.Max(Score, entry.Int("Score"));
        Stored.ShowRescue.Value = false;
        Time.Stop();
        Resume();
        if (!IsRunning)
            Analytics.SetUserProperty("EventPlayers", Kind.Word);
        else if (Kind.IsStar)
            SlotPreferences.PreviousLevelHelp.Value = false;
        DoShowStartScreen = isNew && IsRunning;
        DoShowLeaderboardAfterLevelComplete = DoShowLeaderboardInEpisode = true;
        OnTournamentScreenStatus.Emit();
        GetUsersList();
    }

    private void TakeList(IReadOnlyList<Row> rows)
    {
        var slot = rows.Where(row => row.Int("SlotNo") == Stored.SlotId.Value).DistinctBy(row => row.Text("Unique_Id"))
            .ToList();
        var own = slot.Find(row => row.Text("Unique_Id") == UserProfile.UniqueId);
        if (own?.Int("isClaim") == 1 && !Stored.RewardClaimStatus.Value)
        {
            // another device was faster
            ResetTournamentData();
            return;
        }

        if (own?.Int("Score") < Score)
            CallUpdateTournamentScore();
        Stored.TotalScore.Value = Math.Max(Score, own?.Int("Score") ?? 0);
        _others = [.. slot.Where(row => row != own)
            .Select(row => new RankEntry(row.Text("UserName"), row.Int("Score"), row.Int("AvatarId")))];
        UserRank = Players.Own()!.Rank;
        if (_shouldSaveRank)
            Stored.UserRank.Value = UserRank;
        _shouldSaveRank = false;
        if (!IsRunning)
            AfterUsersListFetched();
        OnTournamentUserListFetched.Emit();
    }

    // a score that reaches the cloud late takes nobody's prize away
    private void AfterUsersListFetched()
    {
        if (Stored.FinalRank.Value == 0)
            Stored.FinalRank.Value = UserRank;
        UserRank = Stored.FinalRank.Value;
        if (DoShowRewardScreen || DoShowCloseScreen)
            return;
        DoShowRewardScreen = IsRewardpopupViewed = UserRank <= Ranks.LastWithPrize;
        DoShowCloseScreen = !DoShowRewardScreen;
        OnTournamentScreenStatus.Emit();
    }

    private void CallUpdateTournamentScore()
    {
        if (Gateway.IsOpen)
            Ask($"Update{Kind.Word}TournamentScore update", _tables.WriteScore(Score), _ => GetUsersList());
    }

    private void PayAndReset()
    {
        var prize = Prizes.Of(Stored.FinalRank.Value);
        Grants.Once(Kind.Prefix, $"{Stored.Id.Value} {UserProfile.GetShortUniqueId()}", () => RewardList.Pay(prize));
        ResetTournamentData();
    }

    private void EndClaim(RequestStatus status)
    {
        var claimants = _claimants;
        _claimants = null;
        claimants?.Invoke(status);
    }

    private Answer<T> Current<T>(Answer<T> answer) => answer.While(() => _round, "that tournament is over");

    private void Ask<T>(string name, Answer<T> answer, Action<T> use) =>
        Current(answer.ForThisPlayer()).Do(use).Report(name);
}
