using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Scores the worms that went in one turn, and lets the others hop.</summary>
internal sealed class WormCrew : Crew
{
    public const double HopTime = 0.5;

    private readonly List<(Worm Worm, BlockManager To)> _hops = [];
    private readonly List<BlockManager> _free = [];
    private CellSet _taken;
    private int _beaten;

    public override bool CallsForForesight => true;

    /// <summary>Beaten worms cry out in five voices, one after the other.</summary>
    public int NextVoice() => _beaten++ % 5;

    public void CheckForMultiCountScore()
    {
        Score(moves: false, single: 500, capped: 750, eachOfSeveral: 1000);
        Score(moves: true, single: 750, capped: 1000, eachOfSeveral: 1500);
    }

    /// <summary>All choose their cells before any sets out, so no two take the same.</summary>
    public IEnumerator<Wait>? MoveWorm()
    {
        _hops.Clear();
        _taken = default;
        foreach (var cell in Level.Grid.UsableCells)
        {
            if (cell.Element is Worm { Way: not WormWay.Stays } worm && Target(worm) is { } target
                && _taken.Add(target))
                _hops.Add((worm, target));
        }

        return _hops.Count > 0 ? Hop() : null;
    }

    private BlockManager? Target(Worm worm)
    {
        _free.Clear();
        if (worm.Way == WormWay.Roams)
        {
            foreach (var cell in Level.Grid.UsableCells)
                Offer(worm, cell);
        }
        else
        {
            foreach (var side in BlockManager.SpreadOrder)
                Offer(worm, worm.Cell[side]);
        }

        return _free.Count > 0 ? Level.Host.Rules.Pick(_free) : null;
    }

    private void Offer(Worm worm, BlockManager? cell)
    {
        if (cell is not null && !_taken.Contains(cell) && Targets.CanBeTraded(cell)
            && !Targets.StickInbetween(worm.Cell, cell))
            _free.Add(cell);
    }

    private IEnumerator<Wait> Hop()
    {
        foreach (var (worm, target) in _hops)
            worm.HopTo(target, HopTime);
        yield return Wait.Seconds(HopTime + 0.05);
    }

    private void Score(bool moves, int single, int capped, int eachOfSeveral)
    {
        var (count, points, gone) = (0, 0, Level.Turn.Gone);
        for (var i = 0; i < gone.Count; i++)
        {
            if (gone[i] is Worm { Layers: 0 } worm && worm.Way != WormWay.Stays == moves)
                points = ++count > 1 ? count * eachOfSeveral : worm.Form.Layers == 1 ? single : capped;
        }

        if (points > 0)
            Level.Score.AddScore(points);
    }
}
