/*
 * Two hits free a cherry: Layers picks the traits, so the first must be direct while the second
 * may also come from a group. TakeHit scores, takes a layer off and, when none is left, collects
 * and removes the element.
 */
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Cherries;

/// <summary>Only a power cracks its ice; after that any hit frees it.</summary>
internal sealed class Cherry(Origin origin) : Element(origin)
{
    private static readonly Traits Frozen =
        new(Fall.Falls, Hits.Direct) { ShieldsJelly = true, CanBeTraded = true, CanBeCovered = true };
    private static readonly Traits Cracked = Frozen with { Hits = Hits.AnyGroup | Hits.Direct };

    private static readonly ElementLook Ice = new(ElementLook.Numbered("kitchen/cherryice-", 2))
    {
        HitEffect = "frozend_fruit_L-1",
        HitSounds = ["FrozenCherry_layer_2", "FrozenCherry_layer_1"],
        FlightPicture = "kitchen/cherries",
        FlightSound = "Last_Grapse_free_sound",
    };

    public override Traits Traits => Layers > 1 ? Frozen : Cracked;

    public override ElementLook Look => Ice;

    public override void TakeHit(in Hit hit)
    {
        // Scored before the layer goes, so Layers still tells which hit this is: 1500 at 2, then
        // at 1 either 1200 for a direct hit or 1000 for one from a group.
        Level.Score.AddScore(Layers > 1 ? 1500 : hit.IsDirect ? 1200 : 1000);
        if (--Layers > 0)
            return;
        Collect();
        Remove();
    }

    public override double Worth(in Hit hit) => !IsWanted ? 1 : Layers > 1 ? 2 * GoalStep : GoalStep;

    public override Figure MakeFigure() => new EncasedFigure(this, "kitchen/cherryice-back");
}
