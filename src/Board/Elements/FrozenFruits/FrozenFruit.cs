using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.FrozenFruits;

/// <summary>Breaks with one hit: the fruit flies to its goal and the piece below stays.</summary>
internal sealed class FrozenFruit(Origin origin) : LayeredCover(origin)
{
    private static readonly ElementLook Frozen = new("blocks/frozen-fruit")
    {
        HitEffect = "ice_fruit_break",
        HitSounds = ["FrozenFruitBreak"],
        FlightPicture = "blocks/frozen-fruit-free",
    };

    public override ElementLook Look => Frozen;

    public override int BonusPoints => 750;

    protected override void Broke(in Hit hit)
    {
        Level.Score.AddScore(hit.FromMove ? 500 : 750);
        Collect();
    }
}
