using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Events.LevelTournaments.Slots;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Rewards;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>
/// Runs the tournament of five or of ten levels from its row in the cloud to its end, and takes it up again after a
/// restart. At most one runs at a time. What happens on its map is <see cref="TournamentManager"/>'s.
/// </summary>
public sealed partial class LevelTournamentManager : Singleton<LevelTournamentManager>
{
    private const double TimeForRankings = 3;

    public LevelTournamentManager()
    {
        (Time, RepeatTime) = (new(this), new(this));
        Slots = new(TournamentLevelSlots.Packaged, Host.Rules);
    }

    /// <summary>Until the event ends. It runs on after a completion, for the repeat runs.</summary>
    public Countdown Time { get; }

    public SlotChoice Slots { get; }

    /// <summary>The run that is played or waited for; none after it was stopped.</summary>
    public LevelTournament? CurrentTournamentDetails { get; private set; }

    /// <summary>A run has begun or was taken up.</summary>
    public Signal OnTournamentStartEvent { get; } = new();

    /// <summary>There is a run whose levels can be played now.</summary>
    public bool IsOpen =>
        CurrentTournamentDetails is not null && Time.IsRunning && !TournamentPreferences.RepeatDetails.IsSet;

    /// <summary>
    /// The announcement leads away from the map, so it leaves rankings that begin with the run the time to be joined
    /// and announced before.
    /// </summary>
    public bool IsAnnounceable { get; private set; }

    public Signal Announceable { get; } = new();

    private static bool HasLevel => UserProfile.LastUnlokedLevel > RemoteConfig.Instance.LevelTournament_MinLevel;

    private static DateTime Now => IpAddressManager.Now;

    private static string ChestId => Instance.Host.Preferences.Drawer
        + $"{TournamentPreferences.Id.Value} {TournamentPreferences.Status.Value} {RepeatModeCount}";

    /// <summary>A row of an unknown kind, or without enough time left, starts nothing.</summary>
    public void StartLevelTournament(EventRow row)
    {
        var name = row.Row.Text("EventType");
        var kind = name == "Random" ? Host.Rules.Pick(TournamentKind.Both) : TournamentKind.Named(name);
        if (!HasLevel || kind is null)
            return;
        StopTournament(); // one that ran out unseen leaves nothing to this one
        if (!row.IsWorthStarting)
            return;
        Begin(kind, Slots.GetNewLevelSlotId(kind, UserProfile.LastUnlokedLevel), row);
        EventTables.Count(Tables.LevelTournaments, row.Id, Change.Add("TotalUsers"));
    }

    /// <summary>Takes up the run, or the wait for one, that the last start of the game has left.</summary>
    public void InitLevelTournament()
    {
        if (!Constants.IsAgeAbove13 || !HasLevel || CurrentTournamentDetails is not null)
            return;
        Slots.RestoreOrder();
        if (TournamentPreferences.RepeatDetails.IsSet)
        {
            InitLevelTournament_Repeat();
            return;
        }

        var run = LevelTournament.Read(
            ProfilePreferences.LevelTournamentDetails.Value, ProfilePreferences.LevelTournamentRewardsDetails.Value);
        if (run is null || TournamentPreferences.Status.Value.Length == 0)
            return;
        var end = EventEnd.Restore(TournamentPreferences.Status.Value, TournamentPreferences.CompleteUnbiased);
        if (Grants.WasGiven(nameof(LevelTournament), ChestId))
        {
            // the game was closed between the last win and the way to the chest
            CurrentTournamentDetails = run;
            if (end > Now)
                Time.Start(end);
            Complete();
            return;
        }

        if (end <= Now)
        {
            StopTournament();
            return;
        }

        Open(run, end);
    }

    /// <summary>
    /// The last level is won, and its chest with it, even if the time was up or the game is closed before the map shows
    /// it.
    /// </summary>
    public void PayChest()
    {
        if (CurrentTournamentDetails is { } run)
            Grants.Once(nameof(LevelTournament), ChestId, () => RewardList.Pay(run.Rewards));
    }

    /// <summary>Endless lives from the chest don't run out while the end bonus is watched.</summary>
    /// <param name="seconds">So long it has taken.</param>
    public void LengthenChest(double seconds) =>
        RewardList.MakeUpFor(CurrentTournamentDetails?.Rewards ?? [], seconds);

    /// <summary>All levels are won: ends the run, in one step that reaches the disk whole.</summary>
    public void Complete()
    {
        if (CurrentTournamentDetails is not { } run)
            return;
        PayChest();
        var isRepeated = GrantRepeat();
        if (!isRepeated)
            EndLevelTournamentEvent();
        TournamentPreferences.LastPlayed(run.Kind).Delete();
        TournamentPreferences.Completed.Value = true;
        Analytics.SetUserProperty("EventPlayers", run.Kind.Theme);
        UpdateLevelTournamentCompleteUser(doCheckForEvent: false);
        StopTournament();
        if (isRepeated)
            InitLevelTournament_Repeat();
    }

    /// <summary>Another player has the device, and takes up their own.</summary>
    public void ForgetPlayer()
    {
        CurrentTournamentDetails = null;
        Time.Stop();
        RepeatTime.Stop();
    }

    /// <summary>Forgets the run and the player's progress in it.</summary>
    public void StopTournament()
    {
        CurrentTournamentDetails = null;
        UserProfile.DeleteAllProgress_Tournament();
    }

    protected override void OnShow() => Listen(RepeatTime.Ended, StartLevelTournament_Repeat);

    private void Begin(TournamentKind kind, string slot, EventRow row)
    {
        TournamentPreferences.Status.Value = TournamentPreferences.EndTime.Value =
            TournamentPreferences.CompleteUnbiased.Value = StoredText.Slashed(row.End);
        ProfilePreferences.LevelTournamentDetails.Value =
            $"{kind.Theme}:{kind.TotalLevels}:{slot}:{row.StartDate}:{row.EndDate}";
        ProfilePreferences.LevelTournamentRewardsDetails.Value = row.Rewards;
        EventTables.UpdateUserTournamentCount($"{kind.Theme}_Tournament");
        Open(new(kind, slot, RewardList.GetRewardsList(row.Rewards)), row.End);
        // lost preferences have forgotten a run that was won: nobody wins its chest for nothing
        if (Grants.WasGiven(nameof(LevelTournament), ChestId))
            Complete();
    }

    private void Open(LevelTournament run, DateTime end)
    {
        CurrentTournamentDetails = run;
        Time.Start(end);
        Slots.GetHardLevelDetails(run.LevelSlot, run.Kind);
        OnTournamentStartEvent.Emit();
        IsAnnounceable = false;
        Cancel(nameof(Announceable));
        After(TimeForRankings, () =>
        {
            IsAnnounceable = true;
            Announceable.Emit();
        }, nameof(Announceable));
    }
}
