using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.FrozenFruits;

/// <summary>Fruit in a block of ice that hides a piece.</summary>
internal sealed class FrozenFruitKind : ElementKind
{
    public static readonly GoalKind Order =
        GoalKind.Order(29, "frozen-fruit", "icons/order-frozen-fruit", "Frozenfruit");

    public static readonly Form Ice = new("frozen-fruit") { Cell = 24, HasPiece = true };

    public override IReadOnlyList<Form> Forms { get; } = [Ice];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("ice_fruit_break", new(
            0.9, Sprays.Flash(1.7f, Sprays.Ice), Sprays.Shards(12, Sprays.Ice, 4),
            Sprays.Sparks(5, Colour.White, 2.6f)))];

    public override Element Make(Origin origin) => new FrozenFruit(origin);
}
