using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Events.Trophies;

/// <summary>What the trophy run remembers beyond its end. The rest stands with the profile, which ends it.</summary>
internal static class TrophyPreferences
{
    public static readonly Preference<string> Id = new("TrophyTournamentId", "0");

    /// <summary>The level that was started and has no result yet.</summary>
    public static readonly Preference<int> LevelStatus = new("TrophyLevelStatus", 0);

    /// <summary>1 once the player was told how gold is lost.</summary>
    public static readonly Preference<int> LossPopup = new("TrophyLoassPopup", 0);

    /// <summary>1 while a completed run waits to be counted by the cloud.</summary>
    public static readonly Preference<int> Completed = new("TrophyTournamentCompleted", 0);
}
