using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Wires;

/// <summary>
/// Wears down the wires between cells. A broken one stands until the pieces fall, then its cells are joined.
/// </summary>
internal sealed class WireHits(GamePlay level)
{
    private readonly List<StickManager> _broken = [];

    /// <summary>Hits all wires around a cell.</summary>
    public void Hit(BlockManager cell)
    {
        foreach (var side in BlockManager.SpreadOrder)
            Hit(cell.Wire(side));
    }

    /// <summary>
    /// Something flies across a cell and hits the wires between it and the cells that were flown across before. Those
    /// that never break spark beside its way, too.
    /// </summary>
    public void Pass(BlockManager cell)
    {
        level.Cycle.Passed.Add(cell);
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (cell.Wire(side) is { } wire && (!wire.IsBreakable || level.Cycle.Passed.Contains(cell[side]!)))
                Hit(wire);
        }
    }

    public void RemoveBroken()
    {
        foreach (var wire in _broken)
            BoardGrid.Remove(wire);
        _broken.Clear();
    }

    public void Hit(StickManager? wire)
    {
        if (wire is null || wire.HitIn == level.Cycle)
            return;
        wire.HitIn = level.Cycle;
        if (wire.IsBreakable && --wire.HitsLeft == 0)
        {
            _broken.Add(wire);
            level.Gravity.Touch(wire.First); // what it held up falls, also where nothing else was cleared
        }

        level.View.WireHit(wire);
    }
}
