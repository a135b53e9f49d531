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
        TurnStep.Awaits<Elements.ColourRockets.ColourRocketCrew>(crew => crew.Fire()),

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    // The order is a rule of the game.
    private static readonly TurnStep[] Counted =
    [
        // candy dishes change their colour
        TurnStep.Does<Elements.Dishes.DishCrew>(crew => crew.CandyDishColorChange()),

        // colour changers change theirs
        TurnStep.Does<Elements.ColourChangers.ColourChangerCrew>(crew => crew.CheckForColorChanger()),

        // doors open and shut, what went in numbers scores, robots march, bags sink, jam spreads

        // the cages of big worms mend
        TurnStep.Does<Elements.BigWorms.CageCrew>(crew => crew.CheckAndUpdateCageBigWord()),

        // the move is counted, and what drops in from above next is seen to
        TurnStep.Does(level => level.Close.CountMove()),
        TurnStep.Does(level => level.Drops.Schedule()),

        // bomb counters count down

        // rotating dishes turn
        TurnStep.Awaits<Elements.Dishes.DishCrew>(crew => crew.CandyRotateOfRotateDishObj()),

        // counters go off, worms hop, the boss attacks, spiders jump, enter and heal, robots enter

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    /// <param name="countMove">False for what costs no move: the level's start, a tap that cleared nothing, the tools of the
    /// power panel. Then nothing takes its turn.</param>
    public IEnumerator<Wait> AfterMove(bool countMove)
    {
        if (Run(Opening) is { } opening)
            yield return Wait.For(level.Run(opening));
        if (countMove && !level.AskedOnce)
        {
            if (Run(Counted) is { } counted)
                yield return Wait.For(level.Run(counted));
            if (!level.Turn.IsEmpty)
                level.Turn = new();
        }
        level.Cycle.Claimed = default;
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

    private IEnumerator<Wait>? Run(TurnStep[] steps)
    {
        level.Cycle.Claimed = default;
        var rest = TurnStep.RunAll(level, steps);
        return rest is not null || level.Settling.IsDue ? Settle(rest) : null;
    }

    // what the steps have emptied, counted or scored may still win the level
    private IEnumerator<Wait> Settle(IEnumerator<Wait>? rest)
    {
        if (rest is not null)
            yield return Wait.For(level.Run(rest));
        if (level.Settling.IsDue)
            yield return Wait.For(level.Run(level.Flow.Settle()));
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
