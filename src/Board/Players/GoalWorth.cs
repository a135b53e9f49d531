using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>What clearing cells brings for the goals that are still open; a layer of jelly or nut counts as 3.</summary>
internal static class GoalWorth
{
    private const double Layer = 3;
    private const double OrderedPiece = 1.5;
    private const double AnyPiece = 0.1;

    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    /// <summary>A tap with all it hits: the cells reached, and for a group the covers and wires beside it.</summary>
    public static double Of(GamePlay level, TapForecast tap)
    {
        double worth = 0;
        CellSet beside = default;
        foreach (var cell in tap.Cleared)
        {
            worth += OfHit(level, cell);
            if (tap.IsPower) continue;
            foreach (var side in Sides)
            {
                if (cell.Wire(side) is { } wire) worth += wire.IsBreakable ? 1.5 : 0;
                else if (cell[side] is { Cover: CellCover.Coconut or CellCover.Walnut or CellCover.LayeredBlock } next
                    && beside.Add(next))
                    worth += OfHit(level, next);
            }
        }
        return worth;
    }

    /// <summary>One cell that a group or a blast hits.</summary>
    public static double OfHit(GamePlay level, BlockManager cell) => cell.Cover switch
    {
        CellCover.None => OfOpen(level, cell),
        CellCover.Coconut or CellCover.Walnut => IsAsked(level, GoalKind.Nuts) ? Layer : 2,
        CellCover.Gap => 0,
        _ => cell.Jelly > 0 && IsAsked(level, GoalKind.Jelly) ? 1 + Layer / 2 : 1,
    };

    private static double OfOpen(GamePlay level, BlockManager cell) =>
        (cell.Jelly > 0 && IsAsked(level, GoalKind.Jelly) ? Layer : 0)
        + (IsAsked(level, GoalKind.Ingredients) && StandsUnderIngredient(cell) ? 2.5 : 0)
        + (cell.Piece is { IsPlain: true } piece && level.Goals.OrderOf(piece.Colour) is { IsMet: false }
            ? OrderedPiece : AnyPiece);

    private static bool StandsUnderIngredient(BlockManager cell)
    {
        for (var above = cell[Direction.Up]; above is not null; above = above[Direction.Up])
            if (above.Piece?.Kind == PieceKind.Ingredient) return true;
        return false;
    }

    private static bool IsAsked(GamePlay level, GoalKind kind) => level.Goals.CounterOf(kind) is { IsMet: false };
}
