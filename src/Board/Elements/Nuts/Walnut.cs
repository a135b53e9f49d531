using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Nuts;

/// <summary>A shell of some layers around a piece, which comes free with the last one.</summary>
internal sealed class Walnut(Origin origin) : LayeredCover(origin)
{
    // from the third layer on a hoop holds it for each
    private static readonly ElementLook Shell = new(
        "board/walnut-cracked", "board/walnut-whole", "board/walnut-hooped", "board/walnut-chained")
    {
        HitEffect = "walnut",
        HitSounds = ["wallnutBreakFull", "CoconutBreakHalf"],
        MostHeard = 3,
    };

    private static readonly ElementLook Iced = Shell with { Pictures = ["board/walnut-on-ice"] };

    public override ElementLook Look => Form == WalnutKind.OnIce ? Iced : Shell;

    public override double Worth(in Hit hit) => IsWanted ? GoalStep : 2;

    protected override void Broke(in Hit hit)
    {
        Count();
        if (Form != WalnutKind.OnIce)
            return;
        Remove();
        Level.Changes.Put(Cell, FrozenFruits.FrozenFruitKind.Ice);
    }
}
