namespace Marrowbloom.Board.Elements;

/// <summary>What is seen and heard of one kind of cover. Lists begin with what belongs to a single layer.</summary>
/// <param name="Pictures">The cover with one layer, with two, and so on.</param>
internal sealed record CoverLook(params IReadOnlyList<string> Pictures)
{
    /// <summary>The piece is seen behind it, a little smaller; else it is hidden.</summary>
    public bool ShowsPiece { get; init; }

    /// <summary>The effect when a layer breaks.</summary>
    public required string Effect { get; init; }

    /// <summary>The sound when the last layer breaks, when the one before does, and so on; the last is for all others.</summary>
    public required IReadOnlyList<string> Sounds { get; init; }

    /// <summary>How many of one sound are heard in a move.</summary>
    public int MostHeard { get; init; } = 1;
}
