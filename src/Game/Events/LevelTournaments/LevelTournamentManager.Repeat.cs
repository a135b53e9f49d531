using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.LevelTournaments;

// Who completes a tournament early may play it again after a wait, with other levels.
public sealed partial class LevelTournamentManager
{
    private const int MostRepeats = 3;

    // the wait ends this much before its stated seconds
    private const int Leeway = 60;

    /// <summary>Until the next run begins.</summary>
    public Countdown RepeatTime { get; }

    /// <summary>The repeat runs granted in this event.</summary>
    public static int RepeatModeCount =>
        StoredText.WholeOr(TournamentPreferences.RepeatStatus.Value.Split('-').ElementAtOrDefault(1), 0);

    public static bool IsRepeatMode => RepeatModeCount > 0;

    /// <summary>The wait is over: the same slot begins again, if enough of the event is left.</summary>
    public void StartLevelTournament_Repeat()
    {
        RepeatTime.Stop();
        if (CurrentTournamentDetails is not { } run || !TournamentPreferences.RepeatDetails.IsSet)
            return;
        var row = new EventRow(new Row
        {
            ["StartDate"] = TournamentPreferences.RepeatStart.Value,
            ["EndDate"] = TournamentPreferences.EndTime.Value,
            ["Rewards"] = TournamentPreferences.RepeatRewards.Value,
        });
        TournamentPreferences.Popup.Delete();
        TournamentPreferences.RepeatDetails.Delete();
        TournamentPreferences.RepeatRewards.Delete();
        if (Time.Left.TotalSeconds > Constants.LT_MinSeconds && (row.IsWorthStarting || !IpAddressManager.IsLive))
        {
            Begin(run.Kind, run.LevelSlot, row);
            return;
        }

        StopTournament();
        EndLevelTournamentEvent();
    }

    /// <summary>No further run comes in this event.</summary>
    private void EndLevelTournamentEvent()
    {
        RepeatTime.Stop();
        TournamentPreferences.EndTime.Delete();
        TournamentPreferences.Popup.Delete();
        TournamentPreferences.RepeatDetails.Delete();
        TournamentPreferences.RepeatRewards.Delete();
        TournamentPreferences.RepeatStatus.Delete();
        TournamentPreferences.RepeatStart.Delete();
        TournamentPreferences.RepeatStartUnbiased.Delete();
    }

    private bool GrantRepeat()
    {
        var needed = Constants.LT_RepeatModeStartSeconds + Constants.LT_EndSecondsbeforEndTime;
        if (!Constants.LevelTournamentWithRepeatMode || Time.Left.TotalSeconds <= needed
            || RepeatModeCount >= MostRepeats)
            return false;
        TournamentPreferences.RepeatStatus.Value = $"{TournamentPreferences.EndTime.Value}-{RepeatModeCount + 1}";
        TournamentPreferences.RepeatDetails.Value = ProfilePreferences.LevelTournamentDetails.Value;
        TournamentPreferences.RepeatRewards.Value = ProfilePreferences.LevelTournamentRewardsDetails.Value;
        TournamentPreferences.RepeatStart.Value = TournamentPreferences.RepeatStartUnbiased.Value =
            StoredText.Slashed(Now.AddSeconds(Constants.LT_RepeatModeStartSeconds - Leeway));
        return true;
    }

    private void InitLevelTournament_Repeat()
    {
        CurrentTournamentDetails =
            LevelTournament.Read(TournamentPreferences.RepeatDetails.Value, TournamentPreferences.RepeatRewards.Value);
        Time.Start(UserProfile.GetEventCompletionTime(
            TournamentPreferences.Status.Value, TournamentPreferences.CompleteUnbiased));
        var start = UserProfile.GetEventCompletionTime(
            TournamentPreferences.RepeatStart.Value, TournamentPreferences.RepeatStartUnbiased);
        if (start > Now)
            RepeatTime.Start(start);
        else
            StartLevelTournament_Repeat();
    }
}
