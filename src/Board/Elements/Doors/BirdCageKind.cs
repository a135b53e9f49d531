using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>Cages with a bird, which come shut.</summary>
internal sealed class BirdCageKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("bird-cage") { Piece = 89, Drop = 48 }];

    public override GoalKind Goal { get; } = GoalKind.Order(19, "bird-cages", "icons/order-birdcage", "OpenClose");

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("open_close_cage_blast", new(
            0.9, Sprays.Flash(1.8f, Sprays.Honey), Sprays.Crumbs(10, Colour.Hex("#35D0BA"), 3.8f),
            Sprays.Sparks(6, Colour.White, 3))),
    ];

    public override Element Make(Origin origin) => new BirdCage(origin);

    public override void Begin(GamePlay level) => level.Crew<DoorCrew>();
}
