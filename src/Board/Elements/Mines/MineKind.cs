using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Mines;

/// <summary>Mines: they stand where the level places them, and never drop.</summary>
internal sealed class MineKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("mine") { Piece = 96, Layers = 5 }];

    public override GoalKind Goal { get; } = GoalKind.Order(23, "mines", "icons/order-mine", "Mines");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("surprise_piece",
            new(0.8, Sprays.Crumbs(8, Colour.Hex("#7CC242"), 3.2f), Sprays.Sparks(4, Sprays.Honey, 2.2f))),
        ("surprise_piece-5", new(
            1.1, Sprays.Flash(3.8f, Sprays.Fire), Sprays.Ring(3.2f, Sprays.Honey),
            Sprays.Puffs(7, 2.6f, Colour.Hex("#FFD9B0")),
            Sprays.Crumbs(12, Colour.Hex("#7CC242"), 5.5f), Sprays.Crumbs(7, Colour.Hex("#9A4A22"), 4.5f))),
    ];

    public override Element Make(Origin origin) => new Mine(origin);
}
