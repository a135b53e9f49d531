using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Players;

/// <summary>Plays for the goals and builds powers where they will reach most.</summary>
public sealed class CarefulPlayer : HeadlessPlayer
{
    internal override double Value(GamePlay level, TapForecast tap)
    {
        // a new power is worth little in the last moves
        var future = Math.Min(1, (level.MoveCount ?? 99) / 4.0);
        return GoalWorth.Of(level, tap) + future * Promise(tap.Leaves);
    }

    internal override BlockManager Place(GamePlay level, TapForecast tap) => tap.Leaves == PowerKind.None ? tap.Tapped
        : tap.Cleared.Where(Targets.IsPlain).MaxBy(cell => TapForecast
            .Area(level.Grid, Landing(tap, cell), MatchIndicator.PowerOf(cell, tap.Cleared))
            .Sum(reached => GoalWorth.OfHit(level, reached, Hit.Area)))!;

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
