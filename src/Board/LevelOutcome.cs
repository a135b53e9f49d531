namespace Marrowbloom.Board;

/// <summary>How a level ended.</summary>
public enum LevelOutcome
{
    Won,

    /// <summary>No move is left: the player may buy more and go on.</summary>
    OutOfMoves,

    /// <summary>Nothing on the board could ever be cleared again.</summary>
    NoMatch,
}
