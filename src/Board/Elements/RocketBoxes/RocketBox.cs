using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.RocketBoxes;

/// <summary>Falls like a piece. The third hit opens it, and two rockets seek their own targets.</summary>
internal sealed class RocketBox(Origin origin) : Element(origin)
{
    private static readonly Traits Falling =
        new(Fall.Falls, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBeTraded = true, CanBeCovered = true };

    private static readonly ElementLook Box = new(ElementLook.Numbered("kitchen/rocketbox-", 3))
    {
        HitEffect = "rocket_box_blast_L1",
        HitSounds = ["rocketBox_layer_2", "rocketBox_layer_2", "rocketBox_layer_1"],
        LeaveEffect = "rocket_box_blast_L2",
        LeaveSound = "rocketBox_layer_3",
    };

    private static readonly ElementLook Hissing = Box with { Idle = Idle.Throb };

    public override Traits Traits => Falling;

    public override ElementLook Look => Layers > 1 ? Box : Hissing;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 1000 : 500);
        if (Layers > 1)
            Layers--;
        else
            Level.Crew<RocketBoxCrew>().Load(this);
    }

    public override double Worth(in Hit hit) => 1 + GoalStep / Layers;

    public override bool IsWorthRocket(BlockManager cell) => false;
}
