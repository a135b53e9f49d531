using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.RocketBoxes;

/// <summary>Boxes of rockets, placed or dropped.</summary>
internal sealed class RocketBoxKind : ElementKind
{
    private static readonly Colour Card = Colour.Hex("#E8A65A");

    public override IReadOnlyList<Form> Forms { get; } = [new("rocket-box") { Piece = 112, Drop = 11, Layers = 3 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("rocket_box_blast_L1", new(0.9, Sprays.Dust("#FFE8C4"), Sprays.Crumbs(9, Card, 3.6f))),
        ("rocket_box_blast_L2", new(
            1, Sprays.Flash(2.6f, Sprays.Fire), Sprays.Puffs(6, 1.8f, Colour.White.WithAlpha(0.8f)),
            Sprays.Crumbs(12, Card, 4.6f))),
        ("rocket_box_collide", new(
            0.9, Sprays.Flash(2.6f, Sprays.Fire), Sprays.Ring(2.2f, Sprays.Honey), Sprays.Sparks(10, Sprays.Honey, 4))),
    ];

    public override Element Make(Origin origin) => new RocketBox(origin);
}
