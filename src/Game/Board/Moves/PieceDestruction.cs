using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.Moves;

/// <summary>
/// Removes the piece on a cell and makes it do what its kind does. The one place where pieces end during a move.
/// </summary>
internal sealed class PieceDestruction(GamePlay level)
{
    /// <summary>Destructions still in flight.</summary>
    public int ProcessCnt { get; private set; }

    public void DestroyThisCandy(BlockManager cell, bool isOneOfMany)
    {
        if (!CanTake(cell, out var piece))
            return;
        piece.TakenIn = level.Cycle;
        if (piece.IsPlain)
            level.Score.AddScore(15);
        level.Goals.UpdateCandyCounter(piece, cell, canFly: true);
        cell.Piece = null;
        level.Gravity.Touch(cell);
        level.View.PieceCleared(piece, cell, isOneOfMany);
    }

    /// <summary>Takes away a piece that has flown into a power and was counted when it set out.</summary>
    public void Merge(BlockManager cell)
    {
        if (!CanTake(cell, out var piece))
            return;
        cell.Piece = null;
        level.View.PieceMerged(piece, cell);
    }

    // a piece below a cover, or one that has just come free, is not hit itself
    private bool CanTake(BlockManager cell, out BoardPiece piece)
    {
        piece = cell.Piece!;
        return piece is not null && cell.IsOpen && piece.TakenIn != level.Cycle
            && !level.Cycle.PreDowngradedBlocks.Contains(cell);
    }
}
