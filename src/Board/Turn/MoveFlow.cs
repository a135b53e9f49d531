using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// The way of one move in time: its effect, then falls and settlings until the board stands still, then its close.
/// </summary>
internal sealed class MoveFlow(GamePlay level)
{
    /// <summary>Plays a move that the player pays for. One that changed nothing is free.</summary>
    /// <param name="effect">What it does.</param>
    /// <param name="countsAtOnce">The moves that are shown fall with the tap, not after the effect.</param>
    public IEnumerator<Wait> Play(IEnumerator<Wait> effect, bool countsAtOnce)
    {
        var shown = Show(level.MoveCount, countsAtOnce);
        yield return Wait.For(effect);
        var hasChanged = level.Gravity.HasAffectedColumns;

        // it may have brought moves, or was free
        shown = Show(shown, hasChanged);
        if (hasChanged)
            yield return Wait.For(Settle());

        // and so may what has burst since
        Show(shown, hasChanged);
        yield return Wait.For(level.Close.AfterMove(hasChanged));
    }

    /// <summary>Lets the board fall and settle until nothing moves any more.</summary>
    public IEnumerator<Wait> Settle()
    {
        do
        {
            // a hit may hold up the clearing
            if (level.Destruction.ProcessCnt > 0)
                yield return Wait.Until(() => level.Destruction.ProcessCnt == 0);
            yield return Wait.For(level.Gravity.CheckAllAffectedColumns());
            if (level.Settling.CheckMatchingAutoUpdatedBlocks() is { } pass)
                yield return Wait.For(pass);
        }
        while (level.Settling.IsDue);
    }

    private int? Show(int? shown, bool isCounted)
    {
        var left = level.MoveCount - (isCounted ? 1 : 0);
        if (left is { } moves && left != shown)
            level.View.MovesChanged(moves);
        return left;
    }
}
