using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Turn;

/// <summary>Gives the player more moves. They count when their picture has reached the counter.</summary>
internal sealed class ExtraMoves(GamePlay level)
{
    private const double FlightTime = 1.8;
    private const double RestTime = 0.5;

    /// <summary>All of them so far, also where no limit counts them.</summary>
    public int Given { get; private set; }

    public IEnumerator<Wait> MoveIncrease(int moves)
    {
        level.View.MovesFlewIn(moves, FlightTime);
        yield return Wait.Seconds(FlightTime);
        Add(moves);
        yield return Wait.Seconds(RestTime);
    }

    /// <summary>Moves as a gift, on a shorter flight.</summary>
    public IEnumerator<Wait> MoveIncreaseByTrophy(int moves = 3)
    {
        level.View.MovesFlewIn(moves, 1);
        yield return Wait.Seconds(1);
        Add(moves);
    }

    /// <summary>Counts them at once.</summary>
    public void Add(int moves)
    {
        Given += moves;
        if (level.MoveCount is not { } left)
            return;
        level.MoveCount = left + moves;
        level.View.MovesChanged(left + moves);
    }
}
