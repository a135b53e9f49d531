using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.GrapesJars;

/// <summary>Keeps its cell while pieces fall past it, and gives up its grapes with the last hit.</summary>
internal sealed class GrapesJar(Origin origin) : Element(origin)
{
    private static readonly Traits Standing = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true };

    private static readonly ElementLook Glass = new(ElementLook.Numbered("kitchen/grapejar-", 3))
    {
        HitEffect = "jar_break_layer",
        HitSounds = ["grapesJarDestroy3", "grapesJarDestroy2", "grapesJarDestroy1"],
        FlightPicture = "kitchen/grapes",
        FlightSound = "Last_Grapse_free_sound",
    };

    public override Traits Traits => Standing;

    public override ElementLook Look => Glass;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore((Layers > 1 ? 300 : 800) + (hit.IsDirect ? 200 : 0));
        if (--Layers > 0)
            return;
        Collect();
        Remove();
    }

    public override Figure MakeFigure() => new EncasedFigure(this, "kitchen/grapejar-back");
}
