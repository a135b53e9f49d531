using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>
/// What the level tournaments remember, beside what the profile wipes with their records. Dates hold no "-".
/// </summary>
internal static class TournamentPreferences
{
    public static readonly OwnPreference<string> Id = new("LevelTournamentId", "0");

    /// <summary>The end of the last event, kept after it: no other is looked for before.</summary>
    public static readonly OwnPreference<string> Status = new("LevelTournamentStatus", "");

    public static readonly OwnPreference<string> EndTime = new("LevelTournamentEndTime", "");

    /// <summary>The end by the device's clock.</summary>
    public static readonly OwnPreference<string> CompleteUnbiased = new("LevelEventCompleteUnbiased", "");

    /// <summary>True once this run was announced.</summary>
    public static readonly OwnPreference<bool> Popup = new("LevelTournamentPopup", false);

    /// <summary>True from a completion until the cloud has counted it.</summary>
    public static readonly OwnPreference<bool> Completed = new("LevelTournamentCompleted", false);

    /// <summary>How often the five were begun again since the last completion.</summary>
    public static readonly OwnPreference<int> Retries = new("TournamentRetries", 0);

    /// <summary>The event's end, "-" and the number of repeat runs granted in it.</summary>
    public static readonly OwnPreference<string> RepeatStatus = new("LevelTournament_RepeatModeStatus", "");

    // the run that is waited for
    public static readonly OwnPreference<string> RepeatDetails = new("LevelTournamentDetails_Repeat", "");
    public static readonly OwnPreference<string> RepeatRewards = new("LevelTournamentRewardsDetails_Repeat", "");
    public static readonly OwnPreference<string> RepeatStart = new("LevelTournament_RepeatModeStartTime", "");
    public static readonly OwnPreference<string> RepeatStartUnbiased =
        new("LevelTournament_RepeatModeStartTime_Unbiased", "");

    /// <summary>The shuffled order of the levels, until others are chosen: the repeat runs play them by it.</summary>
    public static readonly OwnPreference<string> RandomLevels = new("levelTournament_randomlevels", "");

    public static OwnPreference<bool> FirstTimeUser(TournamentKind kind) => new($"firstTimeUser_{kind.Theme}", false);

    /// <summary>The slot of the last event, until one is completed: it is given again.</summary>
    public static OwnPreference<string> LastPlayed(TournamentKind kind) => new($"lastplayed_{kind.Theme}", "");

    /// <summary>The slots of a band that were given in their own order, joined by ":".</summary>
    public static OwnPreference<string> FirstPass(TournamentKind kind, int band) =>
        new($"Slot_{kind.Theme}_{band}", "");

    /// <summary>Those given in the shuffled pass that is under way.</summary>
    public static OwnPreference<string> LaterPass(TournamentKind kind, int band) =>
        new($"usedSlots_{kind.Theme}_{band}", "");
}
