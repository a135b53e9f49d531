using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.FruitTarts;

/// <summary>Fruit tarts under a glass cover.</summary>
internal sealed class FruitTartKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("tart", piece: 115, layers: 2)];

    public override GoalKind Goal { get; } = GoalKind.Order(41, "tarts", "icons/order-tart");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("tart_cover_break", new(0.9, Sprays.Shards(11, Sprays.Ice, 4), Sprays.Sparks(4, Colour.White, 2.4f))),
        .. Sprays.InColours("tart_splash_?", hue =>
            new(0.9, Sprays.Drops(8, hue, 3.4f), Sprays.Crumbs(7, Colour.Hex("#F2B95C"), 3))),
    ];

    public override Element Make(Origin origin) => new FruitTart(origin);
}
