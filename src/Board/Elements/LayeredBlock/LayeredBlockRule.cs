using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.LayeredBlock;

/// <summary>A stack of up to five layers over a piece, which comes free with the last one.</summary>
internal sealed class LayeredBlockRule : CoverRule
{
    public override CoverLook Look { get; } = new(
        "blocks/layered-block-1", "blocks/layered-block-2", "blocks/layered-block-3", "blocks/layered-block-4", "blocks/layered-block-5")
    {
        Effect = "layered_block",
        Sounds = ["breadBreak"],
    };

    public override void Broke(GamePlay level, BlockManager cell, in Hit hit)
    {
    }
}
