namespace Marrowbloom.Board.View;

// The group that lights up for a player who does not move: three seconds on, three off. From then on all that moves on
// the board breathes, sways or glows for ever.
public sealed partial class BoardView
{
    private const double HintTime = 3;

    // PERF: times and no timers, since a board at rest may cost no memory
    private double _restsFrom = double.PositiveInfinity;
    private double _hintTurnsAt = double.PositiveInfinity;
    private double _hintWaitsUntil;

    /// <summary>The time that a player has for a move without a hint begins only after so many seconds.</summary>
    public void PostponeHint(double seconds) => _hintWaitsUntil = Host.Clock.Game + seconds + HintTime;

    /// <summary>The time that a player has for a move without a hint begins anew.</summary>
    public void RestartHint()
    {
        StopHint();
        if (_level.Outcome is null)
            _hintTurnsAt = Host.Clock.Game + HintTime;
    }

    private void RestartRunningHint()
    {
        if (double.IsFinite(_hintTurnsAt))
            RestartHint();
    }

    private void StopHint()
    {
        _hintTurnsAt = double.PositiveInfinity;
        _restsFrom = Host.Clock.Game + HintTime;
        ClearHint();
    }

    private void StepHint()
    {
        Object.IsScenery = _level is { IsAtRest: true, Outcome: null } && Host.Clock.Game >= _restsFrom;
        if (Host.Clock.Game < Math.Max(_hintTurnsAt, _hintWaitsUntil))
            return;
        _hintTurnsAt = Host.Clock.Game + HintTime;
        if (_hint.Cells.Count > 0)
            ClearHint();
        else if (_level is { Input.IsOpen: true, PanelPowers.IsPowerInUse: false, IsTaught: false })
            ShowHint();
    }

    private void ShowHint()
    {
        _hint.Show(_level.Groups.GetHighlightCandyList(_level.Goals, Host.Effects));
        for (var i = 0; i < _hint.Cells.Count; i++)
            Make(_hint.Cells[i].Piece, Gesture.Breathe);
    }

    private void ClearHint()
    {
        for (var i = 0; i < _hint.Cells.Count; i++)
        {
            if (_hint.Cells[i].Piece is { } piece && _pieces.TryGetValue(piece, out var thing))
                thing.Calm();
        }

        _hint.Hide();
    }
}
