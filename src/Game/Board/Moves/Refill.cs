using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.Moves;

/// <summary>Brings new pieces in from above for the cells that a column could not fill itself.</summary>
internal sealed class Refill(GamePlay level)
{
    /// <summary>Fills cells, given lowest first; the last one is where the pieces enter.</summary>
    public void AddNewCandy(List<BlockManager> emptyBlocks)
    {
        for (var i = 0; i < emptyBlocks.Count; i++)
        {
            var piece = new BoardPiece(PieceKind.Plain, level.Colours.GetRandomCandyNo());
            emptyBlocks[i].Piece = piece;
            level.View.PieceEntered(piece, emptyBlocks[i], emptyBlocks[^1], i + 1, Gravity.BlockMoveTime);
        }
    }
}
