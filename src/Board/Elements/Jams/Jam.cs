using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Jams;

/// <summary>Goes with one hit. While none goes, it creeps over the board.</summary>
internal sealed class Jam(Origin origin) : LayeredCover(origin)
{
    private static readonly Traits Sticky = new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { TakesJelly = true };

    private static readonly ElementLook Glossy = new("blocks/jam-1")
    {
        Idle = Idle.Breathe,
        LeaveEffect = "cloud_spread",
        LeaveSound = "cloud_spread_Break_sound",
    };

    public override Traits Traits => Sticky;

    public override ElementLook Look => Glossy;

    // a hit also keeps it from spreading
    public override double Worth(in Hit hit) => base.Worth(hit) + 1.5;

    protected override void Broke(in Hit hit) => Count();
}
