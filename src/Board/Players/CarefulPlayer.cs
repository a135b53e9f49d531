using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>
/// Plays for the goals, builds powers where they will reach most, and asks of its best taps what each leaves for the
/// next move. Where the board answers each move, that question weighs much more.
/// </summary>
public sealed class CarefulPlayer : HeadlessPlayer
{
    // a new power is liked for what it is and for what it would hit
    private const double ShareOfKind = 0.6;
    private const double ShareOfReach = 0.2;

    // on a board that answers each move, hitting in time counts for more than building powers
    private const double ShareOfPromise = 0.3;
    private const double FreshPiece = 0.2;

    private static readonly (int Taps, double Share) Glance = (3, 0.3);
    private static readonly (int Taps, double Share) Foresight = (8, 0.7);

    private Outlook? _outlook;

    internal override double Value(GamePlay level, TapForecast tap)
    {
        var worth = GoalWorth.Of(level, tap);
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
        var outlook = _outlook ??= new(level);
        var (weighed, share) = Answers(level) ? Foresight : Glance;
        return taps.OrderByDescending(static one => one.Value).Take(weighed)
            .MaxBy(one => one.Value + share * outlook.After(one.Tap)).Tap;
    }

    internal override BlockManager Place(GamePlay level, TapForecast tap) => tap.Leaves == PowerKind.None ? tap.Tapped
        : tap.Cleared.Where(Targets.IsPlain).MaxBy(cell => Reach(level, tap, cell))!;

    // What the power that the tap leaves on this cell would hit.
    private static double Reach(GamePlay level, TapForecast tap, BlockManager cell)
    {
        double worth = 0;
        var power = MatchIndicator.PowerOf(cell, tap.Cleared);
        foreach (var reached in TapForecast.Area(level.Grid, Landing(tap, cell), power))
            worth += GoalWorth.OfHit(level, reached, Hit.Area);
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
        while (cell[Direction.Down] is { } below && tap.Cleared.Contains(below)) cell = below;
        return cell;
    }
}
