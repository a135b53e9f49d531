using Marrowbloom.Board;

namespace Marrowbloom.Workbench.Judging;

/// <summary>One game of a trial.</summary>
/// <param name="Report">How it went.</param>
/// <param name="DeadMoves">For how many moves on end a field that the goals need held nothing to tap.</param>
/// <param name="BareMoves">For how many moves on end a fifth of the cells lay bare.</param>
/// <param name="CountingMoves">How many moves at its end only collected plain pieces of a colour.</param>
internal readonly record struct PlayedGame(LevelReport Report, int DeadMoves, int BareMoves, int CountingMoves)
{
    public bool IsWon => Report.IsWon;

    /// <summary>So many must the limit allow: what the board gave back comes on top.</summary>
    public int MovesMade => Report.MovesMade - Report.MovesGiven;

    /// <summary>Something else than the moves ended it: a robot at its saucer, a net over the last piece.</summary>
    public bool IsLostEarly => Report is { Outcome: LevelOutcome.OutOfMoves or LevelOutcome.NoMatch, MovesLeft: not 0 };
}
