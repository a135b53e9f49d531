using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Cages;

/// <summary>Cages of one layer over any jelly, and of two layers over none.</summary>
internal sealed class CageKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
    [
        new("cage") { Letter = 'x', Cell = 91, HasPiece = true },
        new("cage on jelly") { Letter = 'X', Cell = 92, Jelly = 1, HasPiece = true },
        new("cage on double-jelly") { Cell = 93, Jelly = 2, HasPiece = true },
        new("double-cage") { Cell = 94, Layers = 2, HasPiece = true },
    ];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("wire_layer", new(
            0.9, Sprays.Flash(1.6f, Sprays.Honey), Sprays.Crumbs(9, Colour.Hex("#FFC928"), 3.8f),
            Sprays.Sparks(6, Sprays.Honey, 3))),
    ];

    public override Element Make(Origin origin) => new Cage(origin);
}
