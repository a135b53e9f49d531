using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Moves;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Celebrates a won level: every move that is left becomes a power on a piece, then all powers on the board go off. The
/// player may skip it for a fair estimate of its points.
/// </summary>
public sealed class EndBonus
{
    private const int PointsPerMove = 2000;
    private const int BombEstimate = 1120;

    private readonly GamePlay _level;
    private int _converted;
    private bool _hasFired;
    private bool _hasFireworks;

    internal EndBonus(GamePlay level) => _level = level;

    /// <summary>Runs, and a tap would skip it.</summary>
    public bool CanSkip { get; private set; }

    /// <summary>The score that the player's own moves had made when the bonus began.</summary>
    public int ScoreBefore { get; private set; }

    /// <summary>The moves that were left at the win, also those for which the board has no piece.</summary>
    public int MoveCounterTemp { get; private set; }

    /// <summary>Ends the bonus. What it had still to add is estimated.</summary>
    public void Skip()
    {
        if (!CanSkip)
            return;
        CanSkip = false;
        _level.StopTasks();
        if (!_hasFired)
            _level.Score.Replace(_level.Score.LevelScore + CalculateScore());
        if (!_hasFireworks)
            _level.View.BonusSkipped();
        _level.After(0.1, Complete);
    }

    internal IEnumerator<Wait> SugerCrush()
    {
        MoveCounterTemp = _level.MoveCount ?? 0;
        ScoreBefore = _level.Score.LevelScore;
        _level.Profile.NoteWin(_level);
        _level.Won.Emit();
        _level.View.BonusBegan(MoveCounterTemp);
        yield return Wait.Seconds(1.2);
        if (MoveCounterTemp > 0)
        {
            CanSkip = true;
            _level.View.BonusAnnounced();
            yield return Wait.Seconds(2.43);
            yield return Wait.For(ConvertMoves());
            yield return Wait.For(TriggerAllPower());
            yield return Wait.Seconds(0.75);
        }

        _hasFireworks = true;
        _level.View.FireworksBegan();
        yield return Wait.Seconds(0.5);
        _level.View.VictoryShown();
        yield return Wait.Seconds(2);
        CanSkip = false;
        Complete();
    }

    private void Complete()
    {
        _level.SugerCrushComplete = true;
        _level.Process.CheckResult();
    }

    private IEnumerator<Wait> ConvertMoves()
    {
        var cells = _level.Grid.PlainCells.ToList();
        _level.Host.Rules.Shuffle(cells);
        var moves = Math.Min(MoveCounterTemp, cells.Count); // a skip still pays for all
        if (moves < MoveCounterTemp)
        {
            _level.MoveCount = moves;
            _level.View.MovesChanged(moves);
        }

        if (moves > 0)
            _level.View.ConversionBegan();
        yield return Wait.Seconds(moves > 0 ? 0.6 : 0);
        for (var i = 0; i < moves; i++)
        {
            _level.View.MoveConverted(cells[i], moves - i - 1);
            _level.Run(FinalAnim(cells[i]));
            yield return Wait.Seconds(0.02);
        }

        yield return Wait.Seconds(1.2);
    }

    // a trail flies from the counter to the piece and leaves the power there
    private IEnumerator<Wait> FinalAnim(BlockManager cell)
    {
        yield return Wait.Seconds(0.95);
        _converted++;
        _level.Score.AddScore(PointsPerMove, cell, cell.Piece!.Colour);
        _level.Powers.AddPowerEffectToCandy(cell, DrawPower());
    }

    private PowerKind DrawPower() => _level.Number % 2 == 1 ? PowerKind.Bomb : _level.Powers.DrawRocket();

    private IEnumerator<Wait> TriggerAllPower()
    {
        var powers = GetPowerForBoard();
        _level.Clearing.AddToMatchedBlock(powers, Hit.Power);
        foreach (var cell in powers)
            _level.Cycle.PreDowngradedBlocks.Remove(cell);
        yield return Wait.For(_level.Clearing.UpdateMatchBlocks(ClearMode.Bonus));
        yield return Wait.Seconds(0.05 * powers.Count);
        _hasFired = true;
        yield return Wait.For(_level.Flow.Settle());
    }

    /// <summary>All powers, from the top left down and round the board to its middle.</summary>
    internal List<BlockManager> GetPowerForBoard()
    {
        var powers = new List<BlockManager>();
        var (top, left, bottom, right) = (0, 0, _level.Grid.Rows - 1, _level.Grid.Columns - 1);
        for (; top <= bottom && left <= right; top++, left++, bottom--, right--)
        {
            for (var row = top; row <= bottom; row++)
                Add(row, left);
            for (var column = left + 1; column <= right; column++)
                Add(bottom, column);
            for (var row = bottom - 1; row >= top && right > left; row--)
                Add(row, right);
            for (var column = right - 1; column > left && bottom > top; column--)
                Add(top, column);
        }

        return powers;

        void Add(int row, int column)
        {
            if (_level.Grid[row, column].HasPower)
                powers.Add(_level.Grid[row, column]);
        }
    }

    // what the moves left would still have brought, with the powers and elements that stand on the board
    private int CalculateScore()
    {
        var points = 0;
        for (var move = _converted; move < MoveCounterTemp; move++)
            points += PointsPerMove + Estimate(DrawPower(), PieceColour.None);
        foreach (var cell in _level.Grid.UsableCells)
        {
            // one that goes off already has scored
            if (cell.HasPower && cell.Piece!.TakenIn != _level.Cycle)
                points += Estimate(cell.Piece.Power, cell.Piece.Colour);
            else if (cell.Element is { } element && element.Cell == cell)
                points += element.BonusPoints;
        }

        return points;
    }

    private int Estimate(PowerKind power, PieceColour colour) => power switch
    {
        PowerKind.VerticalRocket => _level.Grid.Rows * 15 + 485,
        PowerKind.HorizontalRocket => _level.Grid.Columns * 15 + 485,
        PowerKind.Bomb => BombEstimate,
        _ => 1500 + 15 * _level.Groups.AllOf(colour).Count(),
    };
}
