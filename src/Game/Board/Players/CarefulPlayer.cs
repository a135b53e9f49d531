using Marrowbloom.Game.Board.Model;
using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Board.Players;

/// <summary>Plays for the goals, builds powers and keeps them until they are worth it.</summary>
public sealed class CarefulPlayer : HeadlessPlayer
{
    private static readonly Direction[] Sides = Enum.GetValues<Direction>();

    internal override double Value(GamePlay level, TapForecast tap)
    {
        var value = tap.Cleared.Sum(cell => Worth(level, cell, tap.IsPower));
        if (!tap.IsPower) value += BesideTheGroup(level, tap);

        // a power is worth what it may still do: little in the last moves
        var future = Math.Min(1, (level.MoveCount ?? 99) / 4.0);
        value += Keep(tap.Leaves) * future;
        return value - tap.PowersUsed.Sum(Keep) * future;
    }

    internal override BlockManager Place(GamePlay level, TapForecast tap) => tap.Leaves == PowerKind.None ? tap.Tapped
        : tap.Cleared.Where(cell => cell.IsOpen).MaxBy(cell =>
            TapForecast.Area(level.Grid, Landing(tap, cell), MatchIndicator.PowerOf(cell, tap.Cleared), PieceColour.None)
                .Sum(reached => Worth(level, reached, true)))!;

    private static double Keep(PowerKind power) => power switch
    {
        PowerKind.None => 0,
        PowerKind.Bomb => 6,
        PowerKind.Rainbow => 8,
        _ => 4,
    };

    // The cell where a power left on this one comes to rest, once the rest of its group is gone.
    private static BlockManager Landing(TapForecast tap, BlockManager cell)
    {
        while (cell[Direction.Down] is { } below && tap.Cleared.Contains(below)) cell = below;
        return cell;
    }

    // What a hit on a cell brings for the goals that are still open.
    private static double Worth(GamePlay level, BlockManager cell, bool isBlast)
    {
        var goals = level.Goals;
        double worth = 0;
        if (cell is { IsOpen: true, Piece: { IsPlain: true } piece })
            worth += goals.OrderOf(piece.Colour) is { IsMet: false } ? 1.5 : 0.1;
        if (cell.Jelly > 0 && IsOpen(goals, GoalKind.Jelly)) worth += cell.IsOpen ? 3 : 1.5;
        if (cell.Cover is CellCover.Coconut or CellCover.Walnut && isBlast) worth += IsOpen(goals, GoalKind.Nuts) ? 3 : 0.7;
        if (cell.Cover is CellCover.LayeredBlock or CellCover.Cage) worth += 1;
        if (IsOpen(goals, GoalKind.Ingredients) && StandsUnderIngredient(cell)) worth += 2.5;
        return worth;
    }

    // Covers beside a cleared group are hit once each, and wires beside it break.
    private static double BesideTheGroup(GamePlay level, TapForecast tap)
    {
        CellSet hit = default;
        double worth = 0;
        foreach (var cell in tap.Cleared)
            foreach (var side in Sides)
            {
                if (cell.Wire(side) is { IsBreakable: true }) worth += 1.5;
                else if (cell[side] is { Cover: CellCover.Coconut or CellCover.Walnut or CellCover.LayeredBlock } next
                    && hit.Add(next))
                    worth += Worth(level, next, true);
            }
        return worth;
    }

    private static bool StandsUnderIngredient(BlockManager cell)
    {
        for (var above = cell[Direction.Up]; above is not null; above = above[Direction.Up])
            if (above.Piece?.Kind == PieceKind.Ingredient) return true;
        return false;
    }

    private static bool IsOpen(Goals goals, GoalKind kind) => goals.Counters.Any(goal => goal.Kind == kind && !goal.IsMet);
}
