using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// Plays for the goals and builds powers where they will reach most. Where the board answers each move, it looks one
/// move ahead.
/// </summary>
public sealed class CarefulPlayer : HeadlessPlayer
{
    // on a board that answers each move, hitting in time counts for more than building powers
    private const double ShareOfPromise = 0.3;
    private const double ShareOfNextMove = 0.7;
    private const double FreshPiece = 0.2;

    private Outlook? _outlook;

    internal override double Value(GamePlay level, TapForecast tap)
    {
        // a new power is worth little in the last moves
        var future = Math.Min(1, (level.MoveCount ?? 99) / 4.0);
        var (worth, promise) = (GoalWorth.Of(level, tap), future * Promise(tap.Leaves));
        if (level.MoveCount == 1 || !LooksAhead(level))
            return worth + promise;
        _outlook ??= new(level);
        return worth + ShareOfPromise * promise + (tap.IsPower ? 0 : FreshPiece * tap.Cleared.Count)
            + ShareOfNextMove * _outlook.After(tap);
    }

    internal override BlockManager Place(GamePlay level, TapForecast tap) => tap.Leaves == PowerKind.None ? tap.Tapped
        : tap.Cleared.Where(Targets.IsPlain).MaxBy(cell => TapForecast
            .Area(level.Grid, Landing(tap, cell), MatchIndicator.PowerOf(cell, tap.Cleared))
            .Sum(reached => GoalWorth.OfHit(level, reached, Hit.Area)))!;

    private static bool LooksAhead(GamePlay level)
    {
        foreach (var crew in level.Elements.Crews)
        {
            if (crew.CallsForForesight)
                return true;
        }

        return false;
    }

    private static double Promise(PowerKind power) => power switch
    {
        PowerKind.None => 0,
        PowerKind.Bomb => 8,
        PowerKind.Rainbow => 12,
        _ => 4,
    };

    // Where a power left on this cell comes to rest once the rest of its group is gone.
    private static BlockManager Landing(TapForecast tap, BlockManager cell)
    {
        while (cell[Direction.Down] is { } below && tap.Cleared.Contains(below)) cell = below;
        return cell;
    }
}
