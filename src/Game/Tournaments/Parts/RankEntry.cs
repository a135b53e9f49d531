namespace Marrowbloom.Game.Tournaments.Parts;

/// <summary>One line of any ranking.</summary>
/// <param name="Name">From outside: shown as plain text only.</param>
/// <param name="Score">Points or score.</param>
/// <param name="AvatarId">One that is unknown is made up from the name.</param>
/// <param name="IsOwn">It is the player's.</param>
public sealed record RankEntry(string Name, int Score, int AvatarId = 0, bool IsOwn = false)
{
    /// <summary>From 1.</summary>
    public int Rank { get; init; }
}
