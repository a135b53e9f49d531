using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Jawbreakers;

/// <summary>Jawbreakers in a shell. They have an order of their own, also when the shell is off.</summary>
internal sealed class DoubleJawbreakerKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
        [new("double-jawbreaker") { Piece = 110, Drop = 9, Layers = 2 }];

    public override GoalKind Goal { get; } = GoalKind.Order(36, "double-jawbreakers", "icons/order-double-jawbreaker");

    public override DropRule Drops => DropRule.Forced;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("purple_jaw_breakerII-1",
            new(0.9, Sprays.Ring(1.8f, Colour.White), Sprays.Shards(12, Colour.Hex("#FF8CC2"), 4.4f)))];

    public override Element Make(Origin origin) => new Jawbreaker(origin);
}
