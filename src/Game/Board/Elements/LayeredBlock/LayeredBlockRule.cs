using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.Elements.LayeredBlock;

/// <summary>A stack of up to five layers over a piece, which comes free with the last one.</summary>
internal sealed class LayeredBlockRule : CoverRule
{
    public override void Broke(GamePlay level, BlockManager cell, in Hit hit)
    {
    }
}
