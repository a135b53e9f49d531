using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>
/// Jugs with up to four layers of juice, named from the bottom up. Their order counts the empty jugs.
/// </summary>
internal sealed class JuiceJugKind() : ColourSetKind("multiColorCandyId", most: 4)
{
    public override IReadOnlyList<Form> Forms { get; } = [new("jug") { Piece = 100 }];

    public override GoalKind Goal { get; } = GoalKind.Order(24, "jugs", "icons/order-jug");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        .. Sprays.InColours("multicolor_object_?", hue =>
            new(0.9, Sprays.Flash(1.4f, hue), Sprays.Drops(12, hue, 3.8f))),
        .. Sprays.InColours("color bubble_?", hue => new(0.9, Sprays.Bubbles(7, hue))),
    ];

    public override Element Make(Origin origin) => new JuiceJug(origin, ColoursOf(origin));
}
