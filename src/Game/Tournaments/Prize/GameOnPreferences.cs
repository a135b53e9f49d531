using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>What the device keeps of the prize tournament. No credential is among it.</summary>
public static class GameOnPreferences
{
    /// <summary>Empty until the player has entered.</summary>
    public static readonly OwnPreference<string> TournamentId = new("GameOnTournamentId", "");

    public static readonly OwnPreference<string> MatchId = new("MatchId", "");

    public static readonly OwnPreference<string> TimeEnd = new("GameOnTournamentTimeEnd", "");

    /// <summary>The match that was over last: the cloud's row names it on if it could not be told.</summary>
    public static readonly OwnPreference<string> FormerMatch = new("GameOnFormerMatch", "");

    /// <summary>All points that the player has earned.</summary>
    public static readonly OwnPreference<int> Total = new("GameOnBlast_LevelScore", 0);

    /// <summary>Those of them that the service is known to have.</summary>
    public static readonly OwnPreference<int> Confirmed = new("GameOnCurrentScore", 0);

    /// <summary>The rank that the player has seen last.</summary>
    public static readonly OwnPreference<int> UserRank = new("GameOnTournamentUserRank", 0);

    public static void ClearTournament()
    {
        foreach (var text in new[] { TournamentId, MatchId, TimeEnd })
            text.Delete();
        foreach (var number in new[] { Total, Confirmed, UserRank })
            number.Delete();
    }
}
