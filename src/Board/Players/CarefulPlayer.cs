using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// Plays for the goals, builds powers where they will reach most, works towards what no tap reaches yet, and asks of
/// its best taps what each leaves for the next move.
/// </summary>
public sealed class CarefulPlayer : HeadlessPlayer
{
    // a new power is liked for what it is and for what it would hit
    private const double ShareOfKind = 0.8;
    private const double ShareOfReach = 0.25;

    // on a board that answers each move, hitting in time counts for more than building powers
    private const double ShareOfPromise = 0.25;
    private const double FreshPiece = 0.2;

    // so many taps are asked for what they leave, and that counts for so much
    private const int Weighed = 8;
    private const double ShareOfNext = 0.7;

    private CellWorth? _worth;
    private Outlook? _outlook;
    private Approach? _approach;

    internal override double Value(GamePlay level, TapForecast tap)
    {
        var worth = GoalWorth.Of(level, tap) + (_approach ??= new(level)).Of(tap);
        var promise = tap.Leaves == PowerKind.None ? 0
            : ShareOfKind * Promise(tap.Leaves) + ShareOfReach * Reach(level, tap, Place(level, tap));

        // a new power is worth little in the last moves
        promise *= Math.Min(1, (level.MoveCount ?? 99) / 4.0);
        return level.MoveCount == 1 || !Answers(level) ? worth + promise
            : worth + ShareOfPromise * promise + (tap.IsPower ? 0 : FreshPiece * tap.Cleared.Count);
    }

    internal override TapForecast Pick(GamePlay level, List<(TapForecast Tap, double Value)> taps)
    {
        if (level.MoveCount == 1 || taps.Count == 1)
            return base.Pick(level, taps);
        var outlook = _outlook ??= new(level, _worth ??= new(level));
        return taps.OrderByDescending(static one => one.Value).Take(Weighed)
            .MaxBy(one => one.Value + ShareOfNext * outlook.After(one.Tap)).Tap;
    }

    internal override BlockManager Place(GamePlay level, TapForecast tap) => tap.Leaves == PowerKind.None ? tap.Tapped
        : tap.Cleared.Where(Targets.IsPlain).MaxBy(cell => Reach(level, tap, cell))!;

    // What the power that the tap leaves on this cell would hit.
    private double Reach(GamePlay level, TapForecast tap, BlockManager cell)
    {
        var cells = _worth ??= new(level);
        double worth = 0;
        var power = MatchIndicator.PowerOf(cell, tap.Cleared);
        foreach (var reached in TapForecast.Area(level.Grid, Landing(tap, cell), power))
            worth += cells.OfBlast(reached);
        return worth;
    }

    private static bool Answers(GamePlay level)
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
        while (cell[Direction.Down] is { } below && tap.Cleared.Contains(below))
            cell = below;
        return cell;
    }
}
