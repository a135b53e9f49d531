using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>
/// One order of the level: so many of one kind to collect. An item counts when it leaves the board and arrives when its
/// flight lands on the panel; the panel shows what has not arrived.
/// </summary>
public sealed class OrderManager
{
    internal OrderManager(LevelOrder order)
    {
        Kind = order.Kind;
        Colour = order.Colour;
        TotalCount = order.Count;
    }

    /// <summary>0 to 6 ask for pieces of a colour, higher numbers for elements.</summary>
    public int OrderNo => Kind.Number;

    public GoalKind Kind { get; }

    public PieceColour Colour { get; }

    public int TotalCount { get; internal set; }

    /// <summary>Items that have arrived at the panel.</summary>
    public int CompletedCount { get; internal set; }

    /// <summary>Items that have left the board. They decide when the order is done.</summary>
    public int TotalCompletedCount { get; internal set; }

    /// <summary>What the panel shows: a little behind while pieces are on their way.</summary>
    public int Left => Math.Max(0, TotalCount - CompletedCount);

    /// <summary>What still has to leave the board.</summary>
    public int Open => Math.Max(0, TotalCount - TotalCompletedCount);

    /// <summary>Ticked off when the board had settled.</summary>
    public bool IsMet { get; internal set; }

    /// <summary>It has all it asked for, but some of it is still on its way.</summary>
    internal bool AwaitsFlights => Open == 0 && Left > 0;
}
