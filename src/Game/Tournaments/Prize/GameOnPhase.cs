namespace Marrowbloom.Game.Tournaments.Prize;

/// <summary>Where the player stands with the prize tournament.</summary>
public enum GameOnPhase
{
    None,
    Upcoming,

    /// <summary>It runs, and the player may enter.</summary>
    Available,
    Running,

    /// <summary>The time is up and the result is not known yet.</summary>
    RewardWaiting,
    Won,
    Closed,
}
