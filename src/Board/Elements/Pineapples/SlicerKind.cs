/*
 * Declares the slicer's single form and the burst shown when a pineapple is cut.
 */
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Pineapples;

/// <summary>The slicers on which pineapples must come to rest.</summary>
internal sealed class SlicerKind : ElementKind
{
    /// <summary>
    /// PineappleKind compares pieces with this very form to find where a way down ends.
    /// </summary>
    public static readonly Form Box = new("slicer") { Piece = 102, StopsForGood = true };

    public override IReadOnlyList<Form> Forms { get; } = [Box];

    /// <summary>
    /// The pineapple's figure plays this effect by name as it leaves.
    /// </summary>
    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("pineapple_cut", new(
            0.9, Sprays.Flash(1.8f, Sprays.Honey), Sprays.Drops(12, Colour.Hex("#FFD23C"), 4.2f),
            Sprays.Crumbs(6, Colour.Hex("#55D464"), 3.6f))),
    ];

    public override Element Make(Origin origin) => new Slicer(origin);
}
