using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// The way of one move in time: its effect, then falls and settlings until the board stands still, then its close.
/// </summary>
internal sealed class MoveFlow(GamePlay level)
{
    /// <summary>Plays a move that the player pays for. One that changed nothing is free.</summary>
    public IEnumerator<Wait> Play(IEnumerator<Wait> effect)
    {
        yield return Wait.For(level.Run(effect));
        var hasChanged = level.Gravity.HasAffectedColumns;
        if (hasChanged)
        {
            if (level.MoveCount is { } left)
                level.View.MovesChanged(left - 1);
            yield return Wait.For(level.Run(Settle()));
        }

        yield return Wait.For(level.Run(level.Close.AfterMove(hasChanged)));
    }

    /// <summary>Lets the board fall and settle until nothing moves any more.</summary>
    public IEnumerator<Wait> Settle()
    {
        do
        {
            // a hit may hold up the clearing
            if (level.Destruction.ProcessCnt > 0)
                yield return Wait.Until(() => level.Destruction.ProcessCnt == 0);
            yield return Wait.For(level.Run(level.Gravity.CheckAllAffectedColumns()));
            if (level.Settling.CheckMatchingAutoUpdatedBlocks() is { } pass)
                yield return Wait.For(level.Run(pass));
        }
        while (level.Settling.IsDue);
    }
}
