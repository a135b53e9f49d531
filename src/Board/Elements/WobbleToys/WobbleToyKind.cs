using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.WobbleToys;

/// <summary>Wobble toys: they stand where the level places them.</summary>
internal sealed class WobbleToyKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("toy", piece: 41, last: PieceColour.Pink)];

    public override GoalKind Goal { get; } = GoalKind.Order(7, "toys", "icons/order-wobble-toy", "JuiceBox");

    public override bool ForcesColour => true;

    public override IEnumerable<(string, EffectKind)> Effects => Sprays.InColours(
        "wobble_toy_Blast_?",
        hue => new(0.9, Sprays.Ring(2, hue), Sprays.Paper(9, hue, 4), Sprays.Sparks(6, Sprays.Honey, 3)));

    public override Element Make(Origin origin) => new WobbleToy(origin);
}
