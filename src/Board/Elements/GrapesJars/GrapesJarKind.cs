using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.GrapesJars;

/// <summary>Grapes in a jar that takes three hits.</summary>
internal sealed class GrapesJarKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(42, "grapes", "icons/order-grapes");

    public override IReadOnlyList<Form> Forms { get; } = [new("grapes-jar") { Piece = 113, Layers = 3 }];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("jar_break_layer", new(0.9, Sprays.Shards(11, Sprays.Ice, 4), Sprays.Sparks(4, Colour.White, 2.4f)))];

    public override Element Make(Origin origin) => new GrapesJar(origin);
}
