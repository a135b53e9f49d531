using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>Ovens with a cake, which come shut or open.</summary>
internal sealed class OvenKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
        [new("oven") { Piece = 95, Drop = 50 }, new("open-oven") { Piece = 94, Drop = 51, Variant = 1 }];

    public override GoalKind Goal { get; } = GoalKind.Order(20, "ovens", "icons/order-cupcake", "OvenOpenClose");

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("oven_break", new(
            0.9, Sprays.Flash(1.8f, Sprays.Fire), Sprays.Dust("#FFF0D8"),
                Sprays.Crumbs(10, Colour.Hex("#E8A060"), 3.8f))),
    ];

    public override Element Make(Origin origin) => new Oven(origin);

    public override void Begin(GamePlay level) => level.Crew<DoorCrew>();
}
