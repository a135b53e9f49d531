using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Mines;

/// <summary>Takes five hits, then bursts when the board has settled and sets off the mines that touch it.</summary>
internal sealed class Mine(Origin origin) : Element(origin)
{
    private static readonly Traits Standing =
        new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBeCovered = true };

    private static readonly ElementLook Burr = new(ElementLook.Numbered("blocks/mine-", 5))
    {
        HitEffect = "surprise_piece",
        HitSounds = ["minePieceCut"],
        LeaveEffect = "surprise_piece-5",
        LeaveSound = "minesBlast",
    };

    private static readonly ElementLook Glowing = Burr with { Idle = Idle.Throb, MostHeard = 9 };

    public override Traits Traits => Standing;

    public override ElementLook Look => Layers > 1 && !IsGone ? Burr : Glowing;

    public override void TakeHit(in Hit hit)
    {
        if (Layers == 1)
        {
            Level.Crew<MineCrew>().Load(this);
            return;
        }

        Layers--;
        Level.Score.AddScore(hit.IsDirect ? 150 : 100);
    }

    public override double Worth(in Hit hit) => IsWanted ? 2 + 6.0 / Layers : 1;

    public void Burst()
    {
        Count();
        Remove();
    }
}
