using Marrowbloom.Board;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Finds games that end in counting: what is special about the level is done, and plain pieces of a colour are all that
/// it still asks for.
/// </summary>
internal sealed class CountWatch
{
    private int? _from;

    /// <summary>To be asked before each move: how many were made since then.</summary>
    public int Look(GamePlay level)
    {
        if (_from is null && IsAllButColoursMet(level))
            _from = level.MovesMade;
        return _from is { } from ? level.MovesMade + 1 - from : 0;
    }

    // a level that asks for nothing but colours has its idea elsewhere
    private static bool IsAllButColoursMet(GamePlay level)
    {
        var others = level.Goals.OrderDetails.Where(order => !order.Kind.IsForPieces).ToList();
        return level.Goals.Counters.Count + others.Count > 0
            && level.Goals.Counters.All(goal => goal.IsMet) && others.TrueForAll(order => order.IsMet);
    }
}
