/*
 * Values a tap by the pairs it would leave, without touching the board. After keeps one colour per
 * cell in a span indexed by cell.Index, LetFall fills in where the colours come to rest, and
 * HasPartner compares them and asks the live cells for wires. A cell left at None, such as a hole
 * at the top, counts for nothing.
 */
using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.Players;

/// <summary>Looks one tap ahead: the board after the fall, without the new pieces that nobody can know.</summary>
internal static class Outlook
{
    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    /// <summary>What the cells are worth whose piece then has a partner beside it.</summary>
    public static double After(GamePlay level, TapForecast tap)
    {
        var board = level.Grid;
        Span<PieceColour> colours = stackalloc PieceColour[board.Cells.Length];
        LetFall(board, tap, colours);

        double worth = 0;
        foreach (var cell in board.UsableCells)
            if (colours[cell.Index] != PieceColour.None && HasPartner(cell, colours))
                worth += GoalWorth.OfOpen(level, cell, colours[cell.Index]);
        return worth;
    }

    private static void LetFall(BoardGrid board, TapForecast tap, Span<PieceColour> colours)
    {
        CellSet cleared = default;
        foreach (var cell in tap.Cleared) cleared.Add(cell);
        for (var column = 0; column < board.Columns; column++)
        {
            var free = -1; // the lowest empty cell that the pieces above can reach
            for (var row = board.Rows - 1; row >= 0; row--)
            {
                var cell = board[row, column];
                if (!cell.IsPlayable) continue;
                var colour = cell.Piece is { IsPlain: true } piece ? piece.Colour : PieceColour.None;
                if (!cell.IsOpen)
                {
                    free = -1;
                    // A caged piece stays where it is but can still be a partner.
                    if (cell.Cover == CellCover.Cage) colours[cell.Index] = colour;
                    continue;
                }

                // A wire below this cell holds back what comes from above, so the holes further
                // down are out of reach.
                if (cell.Wire(Direction.Down) is not null) free = -1;
                // Keeps the lowest hole: with rows 5 and 4 cleared, free stays 5, the piece of row
                // 3 lands in 5 and the one of row 2 in 4.
                if (cell.Piece is null || cleared.Contains(cell)) free = Math.Max(free, row);
                else if (free < 0) colours[cell.Index] = colour;
                else
                {
                    colours[board[free, column].Index] = colour;
                    // Ends at the row being read at the latest, since that cell is playable and
                    // its piece has just left it.
                    do free--;
                    while (!board[free, column].IsPlayable);
                }
            }
        }
    }

    private static bool HasPartner(BlockManager cell, ReadOnlySpan<PieceColour> colours)
    {
        foreach (var side in Sides)
            if (cell[side] is { } next && colours[next.Index] == colours[cell.Index] && cell.Wire(side) is null) return true;
        return false;
    }
}
