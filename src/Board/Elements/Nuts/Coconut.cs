using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Nuts;

/// <summary>A nut of one or two layers in place of a piece.</summary>
internal sealed class Coconut(Origin origin) : LayeredCover(origin)
{
    private static readonly Traits Hard = new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { TakesJelly = true };

    private static readonly ElementLook Shell = new("blocks/coconut-1", "blocks/coconut-2")
    {
        HitEffect = "coconut",
        HitSounds = ["CoconutBreakHalf", "CoconutBreakFull"],
    };

    public override Traits Traits => Hard;

    public override ElementLook Look => Shell;

    public override int BonusPoints => Cell.Jelly == 0 ? 500 : 0;

    public override double Worth(in Hit hit) => IsWanted ? GoalStep : 2;

    protected override void Broke(in Hit hit)
    {
        Level.Score.AddScore(500);
        Count();
    }
}
