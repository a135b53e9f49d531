using System.Numerics;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Mines;

/// <summary>Sets off the mines that took their last hit, each with all that touch it, the nearest first.</summary>
internal sealed class MineCrew : LoadedCrew<Mine>
{
    private const double Beat = 0.15;

    protected override IEnumerator<Wait> Fire(List<Mine> loaded)
    {
        // else the frame rate would decide whether a throw lands before a burst or after it
        if (Level.Throws.Land() is { } landing)
            yield return Wait.For(landing);
        foreach (var first in loaded)
        {
            if (first.IsGone)
                continue;
            var chain = GetConnectedMines(first);
            Level.Score.AddScore(200 * chain.Count);
            foreach (var mine in chain)
            {
                mine.Burst();
                yield return Wait.For(Level.Changes.Clear(Around(mine)));
                yield return Wait.Seconds(Beat);
            }
        }
    }

    // wires don't hold a chain up
    private List<Mine> GetConnectedMines(Mine first)
    {
        var chain = new List<Mine> { first };
        for (var i = 0; i < chain.Count; i++)
        {
            foreach (var side in BlockManager.SpreadOrder)
            {
                if (chain[i].Cell[side]?.Element is Mine next && !chain.Contains(next))
                    chain.Add(next);
            }
        }

        var start = Level.Grid.PlaceOf(first.Cell);
        return [.. chain.OrderBy(mine => Vector2.DistanceSquared(start, Level.Grid.PlaceOf(mine.Cell)))];
    }

    private static List<BlockManager> Around(Mine mine)
    {
        var cells = new List<BlockManager>(4);
        foreach (var side in BlockManager.SpreadOrder)
        {
            if (mine.Cell[side] is { IsPlayable: true, Element: not Mine } next)
                cells.Add(next);
        }

        return cells;
    }
}
