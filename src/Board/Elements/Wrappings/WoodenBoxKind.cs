using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Wrappings;

/// <summary>Wooden boxes of one or two layers around a piece. They give no points.</summary>
internal sealed class WoodenBoxKind : ElementKind
{
    public static readonly Form Single = new("box") { Cell = 55, HasPiece = true };
    public static readonly Form Double = new("double-box") { Cell = 56, Layers = 2, HasPiece = true };

    public override IReadOnlyList<Form> Forms { get; } = [Single, Double];

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("box", new(0.9, Sprays.Dust("#FFE8C4"), Sprays.Paper(10, Colour.Hex("#DB9A55"), 3.8f)))];

    public override Element Make(Origin origin) => new WoodenBox(origin);

    private sealed class WoodenBox(Origin origin) : LayeredCover(origin)
    {
        private static readonly ElementLook Crate = new(ElementLook.Numbered("blocks/wooden-box-", 2))
        {
            HitEffect = "box",
            HitSounds = ["licorisemachineBoxBreak", "CoconutBreakHalf"],
        };

        public override ElementLook Look => Crate;
    }
}
