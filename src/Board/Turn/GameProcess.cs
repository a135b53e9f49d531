using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>Watches for the end of the level and reports it once.</summary>
internal sealed class GameProcess(GamePlay level)
{
    /// <summary>Every goal is met: the moves that are left become the end bonus, then the level is won.</summary>
    public void Win()
    {
        level.AskedOnce = true;
        level.GameComplete = false;
        level.GameOver = false;
        level.Run(level.Bonus.SugerCrush());
    }

    public void WinAtOnce()
    {
        if (level.AskedOnce || level.Outcome is not null)
            return;
        level.GameComplete = true;
        if (!level.Input.IsOpen)
            return;
        level.CloseInput();
        level.Run(level.Close.AfterMove(countMove: false));
    }

    /// <summary>The level is lost as if the moves had run out, unless the move under way wins it.</summary>
    public void Lose() => level.GameOver = true;

    /// <summary>Reports the level's end, if it has come. The player has the board back by then.</summary>
    public void CheckResult()
    {
        if (level.Outcome is not null)
            return;
        if (level is { GameOver: true, AskedOnce: false })
            level.Run(Report(level.NoMatchCase ? LevelOutcome.NoMatch : LevelOutcome.OutOfMoves));
        else if (level.SugerCrushComplete)
            level.Run(Report(LevelOutcome.Won));
    }

    /// <summary>
    /// The player has bought or won more moves: the level goes on, and is the player's when they have arrived.
    /// </summary>
    public void Continue(int moves, double delay, bool isGift)
    {
        if (level.Outcome != LevelOutcome.OutOfMoves)
            return;
        level.Continues++;
        level.GameOver = false;
        level.Outcome = null;
        level.CloseInput();
        level.Run(GoOn(moves, delay, isGift));
    }

    private IEnumerator<Wait> GoOn(int moves, double delay, bool isGift)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.For(isGift
            ? level.ExtraMoves.MoveIncreaseByTrophy(moves) : level.ExtraMoves.MoveIncrease(moves));
        yield return Wait.For(level.Close.HandBack());
    }

    private IEnumerator<Wait> Report(LevelOutcome outcome)
    {
        level.Outcome = outcome;
        level.CloseInput();
        if (outcome == LevelOutcome.Won)
            level.Profile.NoteFinalScore(level);
        if (outcome == LevelOutcome.OutOfMoves)
            yield return Wait.Seconds(0.5);
        level.OpenInput(); // for the windows that follow
        level.Ended.Emit(outcome);
    }
}
