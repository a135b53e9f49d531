using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Closes a move: counts it, decides whether the level is won, lost or goes on, lets what acts once a turn act, and hands
/// the board back. Input stays shut until then.
/// </summary>
internal sealed class MoveClose
{
    private readonly GamePlay _level;
    private readonly TurnStep[] _turn;

    public MoveClose(GamePlay level)
    {
        _level = level;
        _turn =
        [
            new("count the move and decide the level's fate", CountMove),
            new("see what drops in from above next", ScheduleDrops),
        ];
    }

    /// <param name="countMove">False for what costs no move: the level's start, a tap that cleared nothing, the tools of the
    /// power panel. Then nothing takes its turn.</param>
    public IEnumerator<Wait> AfterMove(bool countMove)
    {
        if (countMove && !_level.AskedOnce)
            yield return Wait.For(_level.Run(TurnStep.RunAll(_level, _turn)));
        _level.Colours.UpdateColorProbByMove(_level.MovesMade);
        _level.View.MoveClosed();
        if (_level is { GameComplete: true, AskedOnce: false })
            _level.Process.Win();
        else
            yield return Wait.For(_level.Run(HandBack()));
    }

    /// <summary>Gives the board to the player: one without a move is shuffled first, and one that can't be is lost.</summary>
    public IEnumerator<Wait> HandBack()
    {
        if (_level is { GameOver: false, AskedOnce: false, IsTaught: false, Boosters.AreWaiting: true })
            yield return Wait.For(_level.Run(_level.Boosters.PlaceSelectedBoostPowers()));
        if (_level is { GameOver: false, AskedOnce: false } && !_level.Groups.HasMove())
        {
            if (_level.Shuffle.CanDeal())
                yield return Wait.For(_level.Run(_level.Shuffle.Deal(isByPower: false)));
            else
                _level.GameOver = _level.NoMatchCase = true;
        }

        _level.HandBack();
    }

    private IEnumerator<Wait>? ScheduleDrops()
    {
        _level.Drops.Schedule();
        return null;
    }

    private IEnumerator<Wait>? CountMove()
    {
        _level.MovesMade++;
        if (_level.MoveCount is { } left)
        {
            _level.MoveCount = left - 1;
            if (left <= 1 && !_level.GameComplete)
                _level.GameOver = true;
        }

        return null;
    }
}
