using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.FrozenFruits;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Freezes plain cells, until the board holds as much fruit as the order still asks for.</summary>
internal sealed class FrozenMachineCrew : DispenserCrew
{
    protected override int Missing =>
        Level.Goals.Left(FrozenFruitKind.Order) - Level.Elements.Count(FrozenFruitKind.Ice.Kind);

    protected override string Picture => "blocks/frozen-fruit-free";

    protected override string LandEffect => "ice_fruit_collect";

    protected override bool Suits(BlockManager cell) => Targets.IsPlain(cell) && Level.Targets.StaysInReach(cell);

    protected override void Land(BlockManager cell) => Level.Changes.Put(cell, FrozenFruitKind.Ice);
}
