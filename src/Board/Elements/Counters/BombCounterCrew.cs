using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>Counts the bomb counters down when a move is counted.</summary>
internal sealed class BombCounterCrew : Crew
{
    public void CheckForBomb()
    {
        foreach (var element in Level.Elements.All)
            (element as BombCounter)?.CountDown();
    }

    public override double Worth(BlockManager cell) =>
        cell.Piece?.Rider is BombCounter { Number: > 0 and var left } ? 20.0 / left : 0;
}
