/*
 * Passes the level's news about points, moves, goals and the bonus on to the display, the sounds
 * and the effects. It also runs two timers. One gathers points that have no cell in _sum, until
 * FloatSum shows them as one number. The other, under the Hint key, alternates between ShowHint
 * and DimHint; HandedBack starts that round anew and BonusBegan ends it.
 */
using System.Numerics;
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.View;

// Points, counters, hints and the end of the level.
internal sealed partial class BoardView
{
    private const double HintTime = 3;
    private const double SumTime = 0.25;

    private int _sum;

    void IBoardView.Scored(int points, BlockManager? at, PieceColour colour)
    {
        _display.ShowScore();
        if (at is not null)
        {
            _numbers.Float(points, Grid.PlaceOf(at), colour);
            return;
        }

        // Just the first points start the timer, while _sum is still 0: three lots of 15 within
        // 0.25 seconds float up as one 45.
        if (_sum == 0 && !_level.Bonus.CanSkip)
            After(SumTime, FloatSum);
        _sum += points;
    }

    void IBoardView.MovesChanged(int left) => _display.ShowMoves(left);

    void IBoardView.GoalChanged(GoalCounter goal) => _display.ShowGoals();

    void IBoardView.OrderChanged(OrderManager order) => _display.ShowGoals();

    void IBoardView.HandedBack()
    {
        _display.ShowPowers();
        RestartHint();
    }

    void IBoardView.BonusBegan(int movesLeft)
    {
        StopHint();
        Hear("victory");
    }

    void IBoardView.BonusAnnounced() => Hear("When_Jelly_Time_pop_up_Appear_Positive_Tone");

    void IBoardView.MoveConverted(BlockManager cell, int movesLeft)
    {
        _display.ShowMoves(movesLeft);
        Hear("remainingMoves_1");
        _flights.Shoot(_flights.ToLocal(_display.MovesPlace), Grid.PlaceOf(cell));
    }

    void IBoardView.FireworksBegan()
    {
        Hear("fireWorkSound");
        _effects.Play(this, "FireworksLevelComplete", Object.WorldPosition);
    }

    private void Land((GoalKind Kind, OrderManager? Order) item)
    {
        Hear("collectPunch1");
        if (item.Order is not null)
            _level.Goals.Land(item.Order);
        _display.Receive(item.Kind, item.Order);
    }

    private Vector2 Goal(GoalKind kind, OrderManager? order) => _flights.ToLocal(_display.GoalPlace(kind, order));

    private void FloatSum()
    {
        if (_level.Move.Tapped is { } tapped && _sum > 0)
            _numbers.Float(_sum, Grid.PlaceOf(tapped), PieceColour.None);
        // Reset even when nothing was shown, or the next points would find a sum and start no
        // timer.
        _sum = 0;
    }

    private void RestartHint()
    {
        // Cancels the pending timer first, so that two rounds of hints don't run side by side.
        StopHint();
        if (_level.Outcome is null)
            After(HintTime, ShowHint, Hint);
    }

    private void ShowHint()
    {
        // No moment for a hint: nothing is shown, and the question is asked again after another 3
        // seconds.
        if (!_level.Input.IsOpen || _level.PanelPowers.IsPowerInUse || _level.IsTaught)
        {
            After(HintTime, ShowHint, Hint);
            return;
        }

        var group = _level.Groups.GetHighlightCandyList(_level.Goals, Host.Effects);
        _hint.Show(group);
        foreach (var cell in group)
        {
            if (!_pieces.TryGetValue(cell.Piece!, out var thing))
                continue;
            thing.Make(Gesture.Breathe);
            Start(thing);
        }

        After(HintTime, DimHint, Hint);
    }

    private void DimHint()
    {
        ClearHint();
        After(HintTime, ShowHint, Hint);
    }

    private void StopHint()
    {
        Cancel(Hint);
        ClearHint();
    }

    private void ClearHint()
    {
        // The cells may have lost or changed their piece since ShowHint, so the piece and its
        // picture are looked up again.
        foreach (var cell in _hint.Cells)
        {
            if (cell.Piece is not null && _pieces.TryGetValue(cell.Piece, out var thing))
                thing.Calm();
        }

        // Comes last, since Hide empties the list that the loop above reads.
        _hint.Hide();
    }
}
