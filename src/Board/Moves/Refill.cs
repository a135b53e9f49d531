using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Moves;

/// <summary>Brings new pieces in from above for the cells that a column could not fill itself.</summary>
internal sealed class Refill(GamePlay level)
{
    /// <summary>Fills the empty cells of a path, given lowest first; the last one is where the pieces enter.</summary>
    public void AddNewCandy(FallPath path, List<int> empty)
    {
        var entry = empty[^1];
        for (var i = 0; i < empty.Count; i++)
        {
            var cell = path.Cells[empty[i]];
            var (code, count) = level.Drops.FromTopCandySelection(cell) ?? default;
            var colour = level.Colours.GetRandomCandyNo();
            var piece = code.Form is { } form
                ? new BoardPiece(level.Elements.Make(new(level, form) { Count = count, IsDropped = true }))
                : BoardPiece.Of(code, colour);
            cell.Piece = piece;
            if (path.HasTeleport(entry, empty[i]))
                level.View.PieceTeleported(
                    piece, path.Cells[entry..(empty[i] + 1)], isNew: true, Gravity.BlockMoveTime);
            else
                level.View.PieceEntered(piece, cell, path.Cells[entry], i + 1, Gravity.BlockMoveTime);
        }
    }
}
