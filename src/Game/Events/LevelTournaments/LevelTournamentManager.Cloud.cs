using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Events.Schedule;

namespace Marrowbloom.Game.Events.LevelTournaments;

// The tournament's table: which one runs, and what is counted.
public sealed partial class LevelTournamentManager
{
    private static int EventId => StoredText.Whole(TournamentPreferences.Id.Value);

    /// <summary>A completion that the cloud hasn't counted yet is told before the next event is looked for.</summary>
    internal void Check()
    {
        if (TournamentPreferences.Completed.Value && EventId > 0)
            UpdateLevelTournamentCompleteUser(doCheckForEvent: true);
        else
            GetLevelTournamentDetails();
    }

    internal static void UpdateLevelTournamenrtButtonClick() =>
        EventTables.Count(Tables.LevelTournaments, EventId, Change.Add("TournamentButtonClick"));

    internal static void UpdateUserTournamentRetries() =>
        EventTables.UpdatePlayer(Change.Set("Level_5_Tournament_Retries", TournamentPreferences.Retries.Value));

    // who is still on the map of the last one hears of its end first
    private static bool IsFree =>
        !(MomentKind.Event.Read(TournamentPreferences.Status.Value) > Now)
            && !TournamentManager.Instance.IsTournamentLevelRunning;

    private void GetLevelTournamentDetails()
    {
        if (!Gateway.IsOpen || !IsFree)
            return;
        EndLevelTournamentEvent();
        EventTables.FindLiveRow(Tables.LevelTournaments, row =>
        {
            if (row.ExcludesThisVersion || !IsFree)
                return;
            TournamentPreferences.Id.Value = StoredText.Of(row.Id);
            StartLevelTournament(row);
        });
    }

    private void UpdateLevelTournamentCompleteUser(bool doCheckForEvent) =>
        EventTables.Count(Tables.LevelTournaments, EventId, Change.Add("Total_Completed"), () =>
        {
            TournamentPreferences.Completed.Value = false;
            UpdateUserTournamentRetries();
            EventTables.UpdatePlayer(
                Change.Add("Level_5_Tournament_Total_Retries", TournamentPreferences.Retries.Value),
                () => TournamentPreferences.Retries.Value = 0);
            if (doCheckForEvent)
                GetLevelTournamentDetails();
        });
}
