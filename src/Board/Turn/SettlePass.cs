using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Runs each time the board stands still after a fall: counts what was collected and tests for the win. Elements that
/// wait for a settled board act here too; when they have emptied, hit, counted or scored anything, a new pass follows.
/// </summary>
internal sealed class SettlePass(GamePlay level)
{
    private const double LongestFlight = 2;
    private const double RefillTime = 0.5;

    // The order is a rule of the game.
    private static readonly TurnStep[] Steps =
    [
        // the cells that large objects gave back in the last pass are seen to fill
        TurnStep.Awaits(level => level.Settling._hasFreedCells ? level.Settling.AwaitRefill() : null),

        // the last ingredient lands, and what the board counts is ticked off
        TurnStep.Awaits<Elements.Ingredients.IngredientCrew>(crew => crew.Land()),
        TurnStep.Does(level => level.Goals.CheckCounters()),

        // colour generators pour
        TurnStep.Awaits<Elements.ColourGenerators.ColourGeneratorCrew>(crew => crew.Fire()),

        // finished birds, big worms, popsicles, big bombs and pizzas leave
        LeaveAndRest<Elements.Birds.Bird>(),
        LeaveAndRest<Elements.BigWorms.BigWorm>(),
        LeaveAndRest<Elements.Popsicles.Popsicle>(),
        LeaveAndRest<Elements.BigBombs.BigBomb>(),
        TurnStep.Awaits<LeavingCrew<Elements.BigBombs.BigBomb>>(crew => crew.Level.Throws.Land()),
        LeaveAndRest<Elements.Pizzas.Pizza>(),

        // collected things land, orders are ticked off, and the level may be won
        TurnStep.Awaits(level => level.Goals.AwaitsFlights ? AwaitFlights(level) : null),
        TurnStep.Does(level => level.Settling.TestForWin()),

        // juicers pour, pineapples are sliced
        TurnStep.Awaits<Elements.Juicers.JuicerCrew>(crew => crew.Pour()),
        TurnStep.Awaits<Elements.Pineapples.PineappleCrew>(crew => crew.Cut()),

        // ingredients leave by their exits
        TurnStep.Awaits<Elements.Ingredients.IngredientCrew>(crew => crew.Collect()),

        // the powers of broken jars fly to their pieces
        TurnStep.Awaits<Elements.PowerJars.PowerJarCrew>(crew => crew.Fire()),

        // honey jars burst
        TurnStep.Awaits<Elements.HoneyJars.HoneyJarCrew>(crew => crew.Fire()),

        // finished honeycombs, pies, candy dishes, jam slices, box lockers and rotating dishes leave
        Leave<Elements.Honeycombs.Honeycomb>(),
        Leave<Elements.Pizzas.Pie>(),
        Leave<Elements.Dishes.CandyDish>(),
        Leave<Elements.JamSlices.JamSlice>(),
        Leave<Elements.BoxLockers.BoxLocker>(),
        Leave<Elements.Dishes.RotatingDish>(),

        // gifts and locks open
        TurnStep.Awaits<Elements.Gifts.GiftCrew>(crew => crew.Fire()),
        TurnStep.Awaits<Elements.Sweets.LockCrew>(crew => crew.Fire()),

        // bubble machines and frozen-fruit machines throw
        TurnStep.Awaits<Elements.Dispensers.BubbleMachineCrew>(crew => crew.Fire()),
        TurnStep.Awaits<Elements.Dispensers.FrozenMachineCrew>(crew => crew.Fire()),

        // mines burst
        TurnStep.Awaits<Elements.Mines.MineCrew>(crew => crew.Fire()),

        // tin machines throw; after a pause for what is still in the air, rocket boxes fire
        TurnStep.Awaits<Elements.TinMachines.TinMachineCrew>(crew => crew.Fire()),
        TurnStep.Awaits(Elements.Dispensers.DispenserCrew.Pause),
        TurnStep.Awaits<Elements.RocketBoxes.RocketBoxCrew>(crew => crew.Fire()),

        // egg generators throw
        TurnStep.Awaits<Elements.Worms.EggGeneratorCrew>(crew => crew.Fire()),

        // bees fly out
        TurnStep.Awaits<Elements.HoneyBees.HoneyBeeCrew>(crew => crew.Fire()),

        // all that was thrown lands
        TurnStep.Awaits(level => level.Throws.Land()),
    ];

    private bool _isAsked;
    private bool _hasFreedCells;
    private (int Score, int Counted) _tested;

    /// <summary>Something has happened that the last test for the win has not seen.</summary>
    public bool IsDue =>
        _isAsked || level.Gravity.HasAffectedColumns || level.Cycle.HasHitElement || _tested != Progress;

    private (int Score, int Counted) Progress => (level.Score.LevelScore, level.Goals.Counted);

    public void AskForAnother() => _isAsked = true;

    /// <returns>What is left of the pass, to be run and waited for; nothing when no step had to wait.</returns>
    public IEnumerator<Wait>? CheckMatchingAutoUpdatedBlocks()
    {
        _isAsked = false;
        level.Cycle = new();
        level.Move.Passes++;
        level.View.BoardSettled();
        return TurnStep.RunAll(level, Steps);
    }

    private static TurnStep Leave<T>()
        where T : BigObject => TurnStep.Awaits<LeavingCrew<T>>(crew => crew.Fire());

    private static TurnStep LeaveAndRest<T>()
        where T : BigObject => TurnStep.Awaits<LeavingCrew<T>>(crew =>
        {
            var leaving = crew.Fire();
            crew.Level.Settling._hasFreedCells |= leaving is not null;
            return leaving;
        });

    // real time, so that a stutter can't prolong it; what has not landed by then counts as landed
    private static IEnumerator<Wait> AwaitFlights(GamePlay level)
    {
        var clock = level.Host.Clock;
        var end = clock.Uptime + LongestFlight;
        yield return Wait.Until(() => !level.Goals.AwaitsFlights || clock.Uptime > end);
        level.Goals.LandAll();
    }

    private IEnumerator<Wait> AwaitRefill()
    {
        _hasFreedCells = false;
        yield return Wait.Seconds(RefillTime);
    }

    private void TestForWin()
    {
        level.Goals.CheckCounters();
        level.Goals.CheckOrders();
        level.GameComplete |= level.Goals.AreMet;
        _tested = Progress;
    }
}
