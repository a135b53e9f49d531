namespace Marrowbloom.Board;

/// <summary>How a game of one level went.</summary>
/// <param name="Outcome">Nothing when the game was left before the level's end.</param>
/// <param name="MovesMade">Moves that counted.</param>
/// <param name="MovesLeft">Moves that were left over; nothing in a level without a limit.</param>
/// <param name="Score">The final score.</param>
/// <param name="Stars">Stars earned, 0 to 3.</param>
/// <param name="Shuffles">How often no move was left on the board and it was dealt anew.</param>
/// <param name="StateHash">Equal in equal games.</param>
/// <param name="ScoreBeforeBonus">Of a won game, the score that the player's own moves made.</param>
/// <param name="MovesGiven">Moves that the board gave back.</param>
public readonly record struct LevelReport(
    LevelOutcome? Outcome, int MovesMade, int? MovesLeft, int Score, int Stars, int Shuffles, ulong StateHash,
    int ScoreBeforeBonus, int MovesGiven)
{
    public bool IsWon => Outcome == LevelOutcome.Won;
}
