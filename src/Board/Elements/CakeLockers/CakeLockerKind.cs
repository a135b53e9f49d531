using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.CakeLockers;

/// <summary>Lockers with a cake inside.</summary>
internal sealed class CakeLockerKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("cake-locker") { Piece = 97, Layers = 2 }];

    public override GoalKind Goal { get; } = GoalKind.Order(35, "cakes", "icons/order-cake", "Locker_Object");

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("locker_object", new(
            0.9, Sprays.Dust("#FFF0D8"), Sprays.Paper(9, Colour.Hex("#DB9A55"), 3.6f),
            Sprays.Sparks(5, Sprays.Honey, 2.6f)))];

    public override Element Make(Origin origin) => new CakeLocker(origin);
}
