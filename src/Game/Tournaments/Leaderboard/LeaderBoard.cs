namespace Marrowbloom.Game.Tournaments.Leaderboard;

/// <summary>Another player whom the device knows, with their scores by level.</summary>
public sealed record LeaderBoard(string UId, string UserName, int AvatarId)
{
    public Dictionary<int, int> LevelDetails { get; init; } = [];
}
