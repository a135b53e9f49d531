using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.Elements.Wires;

/// <summary>Wears down the wires between cells. A broken one stands until the pieces fall, then its cells are joined.</summary>
internal sealed class WireHits(GamePlay level)
{
    private readonly List<StickManager> _broken = [];

    public void Hit(BlockManager cell, WireReach reach)
    {
        if (reach is WireReach.Column or WireReach.All)
        {
            Hit(cell.Wire(Direction.Up));
            Hit(cell.Wire(Direction.Down));
        }

        if (reach is WireReach.Row or WireReach.All)
        {
            Hit(cell.Wire(Direction.Left));
            Hit(cell.Wire(Direction.Right));
        }
    }

    public void RemoveBroken()
    {
        foreach (var wire in _broken)
            BoardGrid.Remove(wire);
        _broken.Clear();
    }

    private void Hit(StickManager? wire)
    {
        if (wire is null || wire.HitIn == level.Cycle)
            return;
        wire.HitIn = level.Cycle;
        if (wire.IsBreakable && --wire.HitsLeft == 0)
            _broken.Add(wire);
        level.View.WireHit(wire);
    }
}
