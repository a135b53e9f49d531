using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.LayeredBlocks;

/// <summary>Blocks of one to five layers, over up to two layers of jelly.</summary>
internal sealed class LayeredBlockKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
    [
        .. Enumerable.Range(1, 5).SelectMany(layers => new[]
        {
            Block(layers, jelly: 0, layers <= 3 ? 14 + layers : 29 + layers),
            Block(layers, jelly: 1, 85 + layers),
            Block(layers, jelly: 2, 80 + layers),
        }),
    ];

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("layered_block", new(0.9, Sprays.Dust("#FFF0D8"), Sprays.Crumbs(10, Colour.Hex("#F0C48C"), 3.4f)))];

    public override Element Make(Origin origin) => new LayeredBlock(origin);

    private static Form Block(int layers, int jelly, int code) => new(SketchWords.OnJelly($"block {layers}", jelly))
    {
        Letter = (layers, jelly) switch { (1, 1) => 'l', (2, 1) => 'm', _ => null },
        Cell = code,
        Layers = layers,
        Jelly = jelly,
        HasPiece = true,
    };
}
