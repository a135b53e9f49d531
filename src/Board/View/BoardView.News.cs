using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;

namespace Marrowbloom.Board.View;

// Points, counters and the end of the level.
public sealed partial class BoardView
{
    private const string Shine = "shine";
    private const double ShineAfter = 2;
    private const double ShineBeat = 3.5;
    private const int FewLayers = 5;
    private const int MovesBetweenPraise = 5;
    private const int WarnsAt = 5;
    private const double SumTime = 0.25;

    private int _sum;
    private bool _hasScored;
    private int _praisedAt = -MovesBetweenPraise;
    private Combination? _combination;

    void IBoardView.Scored(int points, BlockManager? at, PieceColour colour)
    {
        _hasScored = true;
        if (at is null)
            _sum += points;
        else
            _numbers.Float(points, Grid.PlaceOf(at), colour, isSmall: _level.Bonus.CanSkip);
    }

    void IBoardView.MovesChanged(int left)
    {
        _display.ShowMoves(left);
        if (left == WarnsAt && left < _level.MoveCount)
            Hear("MatchClipFiveRemain");
    }

    void IBoardView.GoalChanged(GoalCounter goal) => _display.ShowGoals();

    void IBoardView.OrderChanged(OrderManager order) => _display.ShowGoals();

    void IBoardView.CountedAtOnce(GoalKind goal) => _display.Receive(goal);

    void IBoardView.BoardSettled() => _heard.Clear();

    void IBoardView.MoveClosed()
    {
        if (_combination is { } combination && !_level.GameComplete
            && _level.MovesMade - _praisedAt >= MovesBetweenPraise)
        {
            _display.Praise(combination);
            _praisedAt = _level.MovesMade;
        }

        _combination = null;
        _heardInMove.Clear();
        if (_level.Elements.Crews.Count > 0)
            ShowBadges();
        if (CountJelly() is not (> 0 and <= FewLayers))
            return;
        Cancel(Shine);
        Every(ShineAfter, ShineBeat, ShineOnJelly, Shine);
    }

    void IBoardView.BoosterPlaced(BlockManager cell)
    {
        Hear("Boost_Power_generate");
        Play("bomb_boost", cell);
    }

    void IBoardView.MovesFlewIn(int moves, double seconds)
    {
        Hear("get_3_and_5_moves_Extra_Particle_Sound_1");
        _display.FlyInMoves(moves, seconds);
    }

    void IBoardView.HandedBack()
    {
        _display.HintPower();
        RestartHint();
    }

    void IBoardView.BonusBegan(int movesLeft)
    {
        StopHint();
        Cancel(Shine);
        ((IBoardView)this).BadgesChanged();
        _display.BeginBonus();
    }

    void IBoardView.BonusAnnounced() => _display.AnnounceBonus();

    void IBoardView.BonusSkipped() => _display.EndBonus();

    void IBoardView.ConversionBegan() => _display.LightMoves();

    void IBoardView.MoveConverted(BlockManager cell, int movesLeft)
    {
        _display.ShowMoves(movesLeft);
        Hear("remainingMoves_1");
        var hue = PieceLooks.Hues[(int)(cell.Piece?.Colour ?? PieceColour.None)];
        _flights.Shoot(_flights.ToLocal(_display.MovesPlace), Grid.PlaceOf(cell), hue);
        Make(cell.Piece, Gesture.Dwindle, delay: FlightLayer.ShotTime);
    }

    void IBoardView.FireworksBegan() => _display.EndBonus();

    void IBoardView.VictoryShown() => _display.ShowVictory();

    private void Land(GoalKind goal)
    {
        Hear(goal.IsOrder && !GoalKind.Pieces.Contains(goal) ? "ObjectiveCollect" : "collectPunch1");
        if (_level.Goals.OrderOf(goal) is { } order)
            _level.Goals.Land(order);
        else
            _display.ShowGoals();
        _display.Receive(goal);
    }

    // the layers that are still to go; in a level without that goal, all
    private int CountJelly()
    {
        if (_level.Goals.CounterOf(GoalKind.Jelly) is { } goal)
            return goal.Left;
        var count = 0;
        foreach (var cell in Grid.UsableCells)
            count += cell.Jelly;
        return count;
    }

    private void ShineOnJelly()
    {
        foreach (var cell in Grid.UsableCells)
        {
            if (cell is { Jelly: 1, Cover: null or { Traits.TakesJelly: true } } && !_level.IsTaught)
                _shine.Shine(Grid.PlaceOf(cell));
        }
    }

    private Vector2 Goal(GoalKind kind) => _flights.ToLocal(_display.GoalPlace(kind));

    // many things score in one frame
    private void ShowScore()
    {
        if (_hasScored)
            _display.ShowScore();
        _hasScored = false;
    }

    // what scores later in the move, or for a tool, floats in no sum
    private void BeginSum()
    {
        _sum = 0;
        if (!_level.PanelPowers.IsPowerInUse)
            After(SumTime, _floatSum);
    }

    private void FloatSum()
    {
        if (_level.Move.Tapped is { } tapped && _sum > 0)
            _numbers.Float(_sum, Grid.PlaceOf(tapped), _level.Move.Colour, isSmall: false, SumSize());
    }

    // 12 pieces are worth a larger number, 45 one of more than twice the size
    private float SumSize() => 1 + Math.Clamp((_level.Move.SelectedBlocks.Count - Harvest + 6) / 30f, 0, 1.3f);
}
