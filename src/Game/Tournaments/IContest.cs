using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App;

namespace Marrowbloom.Game.Tournaments;

/// <summary>What the levels and the map know of a tournament, whichever of the three it is.</summary>
public interface IContest
{
    string Badge { get; }

    /// <summary>To its end.</summary>
    Countdown Time { get; }

    /// <summary>Whether points count now.</summary>
    bool IsRunning { get; }

    int Score { get; }

    /// <summary>From 1; 0 until a list was read.</summary>
    int UserRank { get; }

    /// <summary>The rank of such a total in the list. Asked many times a second, so it makes nothing.</summary>
    int RankOf(int score);

    /// <summary>The points of the five levels in a row, which wait there until those are over.</summary>
    Preference<string> KeptPoints { get; }

    /// <summary>A level was won in this run of the game while the tournament ran.</summary>
    bool IsFirstLevelCompleted { get; set; }

    /// <summary>Stores the points. Outside a tournament they are dropped.</summary>
    /// <param name="points">What is new.</param>
    /// <param name="sends">Sends the total, too. Otherwise more will follow soon.</param>
    void IncreamentTournamentScore(int points, bool sends = true);
}
