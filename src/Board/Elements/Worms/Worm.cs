using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Holds its cell while pieces fall past it, and goes with one hit, or with two if it wears a cap.</summary>
internal sealed class Worm(Origin origin) : Element(origin)
{
    private static readonly Traits Clinging =
        new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, TakesJelly = true };

    private static readonly ElementLook Green = new() { LeaveEffect = "worm_death_smoke-small" };

    public WormWay Way => (WormWay)Form.Variant;

    public override Traits Traits => Clinging;

    public override ElementLook Look => Green;

    public override void TakeHit(in Hit hit)
    {
        if (--Layers > 0)
            return;
        Count();
        Remove();
    }

    // one that moves may be out of reach next time
    public override double Worth(in Hit hit) => !IsWanted ? 1 : Way == WormWay.Stays ? GoalStep : GoalStep + 1;

    public override double WorthNextMove(in Hit hit, bool isHitNow) => Worth(hit) / (Way == WormWay.Stays ? 1 : 3);

    public void HopTo(BlockManager target, double seconds)
    {
        var steps = Math.Abs(target.Row - Cell.Row) + Math.Abs(target.Column - Cell.Column);
        Level.Changes.Trade(Cell, target, seconds, bow: 0.25f + 0.1f * steps);
        Act();
    }

    public override Figure MakeFigure() => new WormFigure(this);
}
