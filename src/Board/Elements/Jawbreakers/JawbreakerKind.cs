using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Jawbreakers;

/// <summary>Jawbreakers of one layer.</summary>
internal sealed class JawbreakerKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(14, "jawbreakers", "icons/order-jawbreaker", "Jawbreaker");

    public override IReadOnlyList<Form> Forms { get; } = [new("jawbreaker") { Piece = 70, Drop = 3 }];

    public override GoalKind Goal => Order;

    public override DropRule Drops => DropRule.Forced;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("power_break_object", new(
            0.9, Sprays.Flash(1.8f, Colour.White), Sprays.Shards(8, Colour.Hex("#35D0BA"), 4.6f),
            Sprays.Shards(8, Colour.Hex("#FFF8E8"), 4))),
    ];

    public override Element Make(Origin origin) => new Jawbreaker(origin);
}
