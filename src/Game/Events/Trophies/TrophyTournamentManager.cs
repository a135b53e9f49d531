using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>
/// The trophy run: first wins of the newest level make a streak, and its trophy brings powers into the next one. Losing
/// that level, or leaving it by closing the game, breaks the streak.
/// </summary>
public sealed class TrophyTournamentManager : Singleton<TrophyTournamentManager>
{
    public TrophyTournamentManager() => Time = new(this);

    public Countdown Time { get; }

    public bool IsTrophyRunning => Time.IsRunning;

    /// <summary>
    /// The streak as the player has last seen it. The stored one is ahead until the trophy window has shown the change.
    /// </summary>
    public int TrophyStatusCount
    {
        get;
        set => (field, CupOnFrame) = (value, TrophyRules.TrophyOf(value));
    }

    /// <summary>What the player's frame carries on the map: a new cup from the end of its travel on.</summary>
    public Trophy CupOnFrame { get; private set; }

    /// <summary>The event has begun or was taken up.</summary>
    public Signal Started { get; } = new();

    /// <summary>The trophy whose powers the current level gets, and which is lost with it.</summary>
    public Trophy AtStake =>
        Counts && UserProfile.CurrentLevel == UserProfile.LastUnlokedLevel
        && UserProfile.GetLevelData(UserProfile.CurrentLevel) is { LevelScore: < 1 }
            ? TrophyRules.TrophyOf(TrophyStatusCount) : Trophy.None;

    /// <summary>The trophy that went with the last level. The trophy window has not told of it yet.</summary>
    public Trophy JustLost => IsTrophyRunning && !ProfilePreferences.TrophyStatus.IsSet
        ? TrophyRules.TrophyOf(TrophyStatusCount) : Trophy.None;

    private static bool HasLevel => UserProfile.LastUnlokedLevel > RemoteConfig.Instance.TrophyTournamentMinlevel;

    /// <summary>Levels count on the main map only, and from when the player was told of the event.</summary>
    private bool Counts =>
        IsTrophyRunning && HasLevel && UserProfile.IsMainMap && ProfilePreferences.TrophyTournamentPopup.IsSet;

    private static (int Streak, int LastLevel) Stored =>
        ProfilePreferences.TrophyStatus.Value.Split('_') is [var streak, var level, ..]
        ? (StoredText.WholeOr(streak, 1), StoredText.Whole(level)) : default;

    /// <summary>The stored streak.</summary>
    public static int GetTrophyStatus() => Stored.Streak;

    /// <summary>The powers of a trophy that can stand on a board.</summary>
    public static IReadOnlyList<RewardDetails> PowersOf(Trophy trophy) =>
    [
        .. RewardList.Group(ProfilePreferences.TrophyTournamentStartReward.Value, (int)trophy - 1)
            .Where(reward => IsOnBoard(reward.Id)),
    ];

    /// <summary>Whether a trophy can bring this.</summary>
    public static bool IsOnBoard(GameRewardType kind) => kind is GameRewardType.MovesPlus or GameRewardType.Rainbow
        or GameRewardType.Bomb or GameRewardType.Rocket;

    /// <summary>Every event begins without a streak.</summary>
    public void StartTropyTournament(EventRow row)
    {
        if (!HasLevel || !row.IsWorthStarting)
            return;
        UserProfile.EndTrophyTournament();
        TrophyPreferences.Id.Value = StoredText.Of(row.Id);
        TrophyPreferences.LevelStatus.Delete();
        ProfilePreferences.TrophyTournamentStarted.Value = true;
        ProfilePreferences.TrophyTournamentStartTime.Value = row.StartDate;
        ProfilePreferences.TrophyTournamentEndTime.Value = ProfilePreferences.TrophyEventCompleteUnbiased.Value =
            StoredText.Of(row.End);
        ProfilePreferences.TrophyTournamentStartReward.Value = row.Rewards;
        EventTables.Count(Tables.TrophyTournaments, row.Id, Change.Add("TotalUsers"));
        Time.Start(row.End);
        Started.Emit();
    }

    /// <summary>
    /// Takes up the stored event. The newest level that was left unfinished is held against the streak.
    /// </summary>
    public void InitTrophyTournament()
    {
        if (TrophyPreferences.LevelStatus.Value >= UserProfile.LastUnlokedLevel)
            ProfilePreferences.TrophyStatus.Delete();
        TrophyPreferences.LevelStatus.Delete();
        TrophyStatusCount = GetTrophyStatus();
        if (!HasLevel || !ProfilePreferences.TrophyTournamentEndTime.IsSet)
            return;
        var end = EventEnd.Restore(
            ProfilePreferences.TrophyTournamentEndTime.Value, ProfilePreferences.TrophyEventCompleteUnbiased);
        if (end > IpAddressManager.Now)
            Time.Start(end);
        else
            UserProfile.EndTrophyTournament();
    }

    /// <summary>The mark goes to the disk at once: killing the game is no way around a loss.</summary>
    public void NoteStart(int level)
    {
        var theme = UserProfile.GetCurrentRunningSpecialTheme();
        if (UserProfile.GetLevelData(level, theme) is { LevelScore: 0 } record)
        {
            (record.TrophyEnabled, record.TrophyStatus) = IsTrophyRunning ? (1, GetTrophyStatus()) : (0, 0);
            if (IsTrophyRunning)
                UserProfile.UpdateLevelData(record, theme: theme);
        }

        if (!Counts)
            return;
        TrophyPreferences.LevelStatus.Value = level;
        Host.Preferences.Flush();
    }

    /// <summary>A level has ended, and the next is not unlocked yet. Older levels change nothing.</summary>
    public void NoteResult(int level, bool isWon)
    {
        if (!Counts)
            return;
        var wasStarted = TrophyPreferences.LevelStatus.Value == level;
        TrophyPreferences.LevelStatus.Delete();
        var (streak, lastCounted) = Stored;
        if (level <= lastCounted || level < UserProfile.LastUnlokedLevel)
            return;
        if (!isWon)
        {
            ProfilePreferences.TrophyStatus.Delete();
            CupOnFrame = Trophy.None;
        }
        else if (wasStarted || streak == 0)
        {
            ProfilePreferences.TrophyStatus.Value = $"{Math.Min(streak + 1, TrophyRules.LongestStreak)}_{level}";
        }
    }

    /// <summary>
    /// The frame takes up the cup of a longer streak, and rests before the trophy window tells of it.
    /// </summary>
    internal IEnumerator<Wait> CheckAndChangeTrophy()
    {
        if (!Counts || TrophyStatusCount >= GetTrophyStatus())
            yield break;
        CupOnFrame = TrophyRules.TrophyOf(GetTrophyStatus());
        yield return Wait.Seconds(2);
    }

    internal void GetTrophyTournamentDetails()
    {
        if (ProfilePreferences.TrophyTournamentStarted.Value)
            return;
        EventTables.FindLiveRow(Tables.TrophyTournaments, row =>
        {
            var upto = row.Row.Has("UptoLevels") ? row.Row.Int("UptoLevels", 1) : 0;
            if (!IsTrophyRunning && !row.ExcludesThisVersion && (upto == 0 || UserProfile.LastUnlokedLevel <= upto))
                StartTropyTournament(row);
        });
    }

    /// <summary>For operators who want completed runs counted. The game itself knows no completion of a run.</summary>
    public void UpdateTrophyTournamentCompleteUser(bool doCheckForEvent) => EventTables.Count(
        Tables.TrophyTournaments, StoredText.Whole(TrophyPreferences.Id.Value), Change.Add("Total_Completed"), () =>
        {
            TrophyPreferences.Completed.Value = false;
            if (doCheckForEvent)
                GetTrophyTournamentDetails();
        });

    protected override void OnShow()
    {
        Listen(Time.Ended, UserProfile.EndTrophyTournament);
        Listen(UserProfile.OnTrophyTournamentEnded, OnEnded);
    }

    private void OnEnded()
    {
        Analytics.SetUserProperty("EventPlayers", "Trophy");
        Time.Stop();
        TrophyStatusCount = 0;
    }
}
