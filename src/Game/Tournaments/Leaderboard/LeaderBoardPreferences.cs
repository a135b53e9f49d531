using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>What the level leaderboards keep beside their score files.</summary>
public static class LeaderBoardPreferences
{
    /// <summary>The highest level for which scores were fetched.</summary>
    public static readonly Preference<int> LastLevelFetched = new("LeaderBoard_LastLevelFetched", 0);

    /// <summary>Where the player's last climb has ended, on any level.</summary>
    public static readonly OwnPreference<int> LastRank = new("Leaderboard_LastRank", 0);
}
