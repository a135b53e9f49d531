using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>What the trophy run remembers beyond its end. The rest stands with the profile, which ends it.</summary>
internal static class TrophyPreferences
{
    public static readonly OwnPreference<string> Id = new("TrophyTournamentId", "0");

    /// <summary>The level that was started and has no result yet.</summary>
    public static readonly OwnPreference<int> LevelStatus = new("TrophyLevelStatus", 0);

    /// <summary>True once the player was told how gold is lost.</summary>
    public static readonly OwnPreference<bool> LossPopup = new("TrophyLoassPopup", false);

    /// <summary>True while a completed run waits to be counted by the cloud.</summary>
    public static readonly OwnPreference<bool> Completed = new("TrophyTournamentCompleted", false);
}
