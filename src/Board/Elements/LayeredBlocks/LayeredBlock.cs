using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.LayeredBlocks;

/// <summary>A stack of up to five layers over a piece, which comes free with the last one.</summary>
internal sealed class LayeredBlock(Origin origin) : LayeredCover(origin)
{
    private static readonly ElementLook Stack = new(ElementLook.Numbered("blocks/layered-block-", 5))
    {
        HitEffect = "layered_block",
        HitSounds = ["breadBreak"],
    };

    public override ElementLook Look => Stack;

    protected override void Broke(in Hit hit)
    {
        if (Layers == 0)
            Level.Goals.Count(JamSlices.JamSliceKind.Order);
    }
}
