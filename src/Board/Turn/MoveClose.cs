using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Closes a move: counts it, decides whether the level is won, lost or goes on, lets what acts once a turn act, and
/// hands the board back. Input stays shut until then.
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

        // doors open and shut, and the worms that went are scored
        TurnStep.Does<Elements.Doors.DoorCrew>(crew => crew.CheckForOpenClose()),
        TurnStep.Does<Elements.Worms.WormCrew>(crew => crew.CheckForMultiCountScore()),

        // a robot boards its saucer, the others march
        TurnStep.Awaits<Elements.Robots.RobotCrew>(crew => crew.CheckForMovingObject()),
        TurnStep.Awaits<Elements.Robots.RobotCrew>(crew => crew.MoveMovingObject()),

        // bags leave by their exits, the others sink
        TurnStep.Awaits<Elements.CandyBags.CandyBagCrew>(crew => crew.CheckForCandyBag()),
        TurnStep.Awaits<Elements.CandyBags.CandyBagCrew>(crew => crew.MoveCandyBag()),

        // jam spreads
        TurnStep.Awaits<Elements.Jams.JamCrew>(crew => crew.CheckForSpreadJam()),

        // the cages of big worms mend
        TurnStep.Does<Elements.BigWorms.CageCrew>(crew => crew.CheckAndUpdateCageBigWord()),

        // the move is counted, and what drops in from above next is seen to
        TurnStep.Does(level => level.Close.CountMove()),
        TurnStep.Does(level => level.Drops.Schedule()),

        // bomb counters count down
        TurnStep.Does<Elements.Counters.BombCounterCrew>(crew => crew.CheckForBomb()),

        // rotating dishes turn
        TurnStep.Awaits<Elements.Dishes.DishCrew>(crew => crew.CandyRotateOfRotateDishObj()),

        // counters go off, then worms hop
        TurnStep.Awaits<Elements.Counters.CounterCrew>(crew => crew.CheckForTnt()),
        TurnStep.Awaits<Elements.Worms.WormCrew>(crew => crew.MoveWorm()),

        // the boss attacks
        TurnStep.Awaits<Elements.Bosses.BossCrew>(crew => crew.TakeTurn()),

        // spiders jump, come from outside and get well
        TurnStep.Awaits<Elements.Spiders.SpiderCrew>(crew => crew.MoveSpider()),
        TurnStep.Awaits<Elements.Spiders.SpiderCrew>(crew => crew.SpiderFromOutSide()),
        TurnStep.Does<Elements.Spiders.SpiderCrew>(crew => crew.ResetBugHealth()),

        // robots come from outside
        TurnStep.Awaits<Elements.Robots.RobotCrew>(crew => crew.RobotFromOutSide()),

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    /// <param name="countMove">
    /// False for what costs no move: the level's start, a tap that cleared nothing, the tools of the power panel. Then
    /// nothing takes its turn.
    /// </param>
    public IEnumerator<Wait> AfterMove(bool countMove)
    {
        if (Run(Opening) is { } opening)
            yield return Wait.For(opening);
        if (countMove && !level.AskedOnce)
        {
            if (Run(Counted) is { } counted)
                yield return Wait.For(counted);
            if (!level.Turn.IsEmpty)
                level.Turn = new();
        }
        level.Cycle.Claimed = default;
        level.Colours.UpdateColorProbByMove(level.MovesMade);
        level.View.MoveClosed();
        if (level is { GameComplete: true, AskedOnce: false })
            level.Process.Win();
        else
            yield return Wait.For(HandBack());
    }

    /// <summary>
    /// Gives the board to the player: one without a move is shuffled first, and one that can't be is lost.
    /// </summary>
    public IEnumerator<Wait> HandBack()
    {
        if (level is { GameOver: false, AskedOnce: false, IsTaught: false, Boosters.AreWaiting: true })
            yield return Wait.For(level.Boosters.PlaceSelectedBoostPowers());
        if (!level.AskedOnce && !level.Groups.HasMove())
        {
            // also where the moves have run out: nobody could use bought ones
            if (!level.Shuffle.CanDeal())
                level.GameOver = level.NoMatchCase = true;
            else if (!level.GameOver)
                yield return Wait.For(level.Shuffle.Deal(isByPower: false));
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
            yield return Wait.For(rest);
        if (level.Settling.IsDue)
            yield return Wait.For(level.Flow.Settle());
    }

    private void CountMove()
    {
        level.MovesMade++;
        if (level.MoveCount is { } left)
        {
            level.MoveCount = left - 1;
            if (left <= 1)
                level.GameOver = true;
        }
    }
}
