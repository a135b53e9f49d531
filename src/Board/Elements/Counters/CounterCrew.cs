/*
 * Ticks the counters and turns those that run out into dough. CheckForTnt loads each counter whose
 * time is up, and the inherited Fire() leads to the override here, which removes them and only
 * then covers the gathered cells. CounterBigGeneration picks the cells: the counter's own and up
 * to two neighbours on one line.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>Counts the counters down, and covers the cell of each that runs out and those on two sides of it.</summary>
internal sealed class CounterCrew : LoadedCrew<Counter>
{
    public IEnumerator<Wait>? CheckForTnt()
    {
        foreach (var element in Level.Elements.All)
        {
            // The pattern is tested first, so a counter on a cell that is not open keeps its
            // count.
            if (element is Counter { Cell.IsOpen: true } counter && counter.CountDown())
                Load(counter);
        }

        return Fire();
    }

    protected override IEnumerator<Wait> Fire(List<Counter> loaded)
    {
        yield return Wait.Seconds(0.5);
        var covered = new List<BlockManager>();
        foreach (var counter in loaded)
        {
            Level.Changes.Remove(counter);
            CounterBigGeneration(counter.Cell, covered);
        }

        yield return Wait.Seconds(0.15);
        foreach (var cell in covered)
        {
            Level.Changes.Put(cell, BlastLayerKind.Dough);
            Level.Goals.Raise(CoconutKind.Nuts, BlastLayerKind.Dough.Layers);
        }

        yield return Wait.Seconds(0.25);
    }

    private void CounterBigGeneration(BlockManager cell, List<BlockManager> covered)
    {
        covered.Add(cell);
        var chance = Level.Host.Rules;
        // Without lines in the plan, Next(2) gives row and column the same chance.
        var isAlongRow = (Level.Document.Plan<CounterPlan>()?.Lines?.Pick(chance) ?? chance.Next(2)) == 1;
        Direction[] sides = isAlongRow ? [Direction.Right, Direction.Left] : [Direction.Up, Direction.Down];
        foreach (var side in sides)
        {
            // A neighbour that an earlier counter has listed is not listed again, so this step
            // never makes it gain dough and raise the goal twice.
            if (Targets.Beside(cell, side) is { } next && Targets.CanBeCovered(next) && !covered.Contains(next))
                covered.Add(next);
        }
    }
}
