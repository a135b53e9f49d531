using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Closes a move: counts it, decides whether the level is won, lost or goes on, lets what acts once a turn act, and hands
/// the board back. Input stays shut until then.
/// </summary>
internal sealed class MoveClose(GamePlay level)
{
    // Every close begins with these, also one that counts no move.
    private static readonly TurnStep[] Opening =
    [
        // colour rockets fire

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    // The order is a rule of the game.
    private static readonly TurnStep[] Counted =
    [
        // candy dishes change their colour

        // colour changers change theirs
        TurnStep.Does<Elements.ColourChangers.ColourChangerCrew>(crew => crew.CheckForColorChanger()),

        // doors open and shut, what went in numbers scores, robots march, bags sink, jam spreads

        // the cages of big worms mend

        // the move is counted, and what drops in from above next is seen to
        TurnStep.Does(level => level.Close.CountMove()),
        TurnStep.Does(level => level.Drops.Schedule()),

        // bomb counters count down

        // rotating dishes turn

        // counters go off, worms hop, the boss attacks, spiders jump, enter and heal, robots enter

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    /// <param name="countMove">False for what costs no move: the level's start, a tap that cleared nothing, the tools of the
    /// power panel. Then nothing takes its turn.</param>
    public IEnumerator<Wait> AfterMove(bool countMove)
    {
        var hasCrews = level.Elements.Crews.Count > 0;
        if (hasCrews)
            yield return Wait.For(level.Run(RunAndSettle(Opening)));
        if (countMove && !level.AskedOnce)
        {
            yield return Wait.For(level.Run(hasCrews ? RunAndSettle(Counted) : TurnStep.RunAll(level, Counted)));
            if (!level.Turn.IsEmpty)
                level.Turn = new();
        }
        level.Colours.UpdateColorProbByMove(level.MovesMade);
        level.View.MoveClosed();
        if (level is { GameComplete: true, AskedOnce: false })
            level.Process.Win();
        else
            yield return Wait.For(level.Run(HandBack()));
    }

    /// <summary>Gives the board to the player: one without a move is shuffled first, and one that can't be is lost.</summary>
    public IEnumerator<Wait> HandBack()
    {
        if (level is { GameOver: false, AskedOnce: false, IsTaught: false, Boosters.AreWaiting: true })
            yield return Wait.For(level.Run(level.Boosters.PlaceSelectedBoostPowers()));
        if (level is { GameOver: false, AskedOnce: false } && !level.Groups.HasMove())
        {
            if (level.Shuffle.CanDeal())
                yield return Wait.For(level.Run(level.Shuffle.Deal(isByPower: false)));
            else
                level.GameOver = level.NoMatchCase = true;
        }

        level.HandBack();
    }

    // what the steps have emptied, counted or scored may still win the level
    private IEnumerator<Wait> RunAndSettle(TurnStep[] steps)
    {
        level.Cycle.Claimed = default;
        yield return Wait.For(level.Run(TurnStep.RunAll(level, steps)));
        if (level.Settling.IsDue)
            yield return Wait.For(level.Run(level.Flow.Settle()));
        level.Cycle.Claimed = default;
    }

    private void CountMove()
    {
        level.MovesMade++;
        if (level.MoveCount is { } left)
        {
            level.MoveCount = left - 1;
            if (left <= 1 && !level.GameComplete)
                level.GameOver = true;
        }
    }
}
