using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>
/// Runs each time the board stands still after a fall: counts what was collected and tests for the win. Elements that wait
/// for a settled board act here too; what they empty falls again, and a new pass follows.
/// </summary>
internal sealed class SettlePass
{
    private const double LongestFlight = 2;

    private readonly GamePlay _level;
    private readonly TurnStep[] _steps;

    public SettlePass(GamePlay level)
    {
        _level = level;
        _steps =
        [
            new("let the last ingredient land", level.Ingredients.Land),
            new("tick off what the board counts", CheckCounters),
            new("let collected pieces land", LandFlights),
            new("tick off orders and test for the win", CheckOrders),
            new("let ingredients leave by their exits", level.Ingredients.Collect),
        ];
    }

    public IEnumerator<Wait> CheckMatchingAutoUpdatedBlocks()
    {
        _level.Cycle = new();
        _level.View.BoardSettled();
        return TurnStep.RunAll(_level, _steps);
    }

    private IEnumerator<Wait>? CheckCounters()
    {
        _level.Goals.CheckCounters();
        return null;
    }

    // real time, so that a stutter can't prolong it; what has not landed by then counts as landed
    private IEnumerator<Wait>? LandFlights() => _level.Goals.AwaitsFlights ? AwaitFlights() : null;

    private IEnumerator<Wait> AwaitFlights()
    {
        var clock = _level.Host.Clock;
        var end = clock.Uptime + LongestFlight;
        yield return Wait.Until(() => !_level.Goals.AwaitsFlights || clock.Uptime > end);
        _level.Goals.LandAll();
    }

    private IEnumerator<Wait>? CheckOrders()
    {
        _level.Goals.CheckOrders();
        _level.GameComplete |= _level.Goals.AreMet;
        return null;
    }
}
