using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Model;

/// <summary>What wins the level, and how much of it is left. Goals are ticked off when the board has settled.</summary>
public sealed class Goals
{
    private readonly GamePlay _level;
    private readonly GoalCounter[] _counters;
    private readonly OrderManager[] _orders;

    internal Goals(GamePlay level, LevelGoals goals)
    {
        _level = level;
        TargetScore = goals.Score;
        _counters = [.. goals.AllCounters.Select(counter => new GoalCounter(counter.Kind, counter.Count))];
        _orders = [.. goals.Orders.Select(order => new OrderManager(order))];
    }

    public int? TargetScore { get; }

    public IReadOnlyList<GoalCounter> Counters => _counters;

    /// <summary>The orders in the level's own order.</summary>
    public IReadOnlyList<OrderManager> OrderDetails => _orders;

    /// <summary>Everything is ticked off.</summary>
    public bool AreMet =>
        (TargetScore ?? 0) <= _level.Score.LevelScore && Counters.All(goal => goal.IsMet)
        && OrderDetails.All(order => order.IsMet);

    /// <summary>How often an element or jelly has counted.</summary>
    internal int Counted { get; private set; }

    /// <summary>The counter of a goal that is no order, if the level has it.</summary>
    public GoalCounter? CounterOf(GoalKind kind)
    {
        foreach (var counter in _counters)
        {
            if (counter.Kind == kind)
                return counter;
        }

        return null;
    }

    /// <summary>The order for this kind; of several the first that is open, for they are filled one by one.</summary>
    public OrderManager? OrderOf(GoalKind kind)
    {
        OrderManager? found = null;
        foreach (var order in _orders)
        {
            if (order.Kind == kind && (found is null || found.IsMet))
                found = order;
        }

        return found;
    }

    /// <summary>Whether the level asks for this, and it is not ticked off yet.</summary>
    public bool Wants(GoalKind kind) =>
        kind.IsOrder ? OrderOf(kind) is { IsMet: false } : CounterOf(kind) is { IsMet: false };

    /// <summary>How much of it has still to leave the board; 0 where it is not asked for.</summary>
    public int Left(GoalKind kind) => OrderOf(kind)?.Open ?? CounterOf(kind)?.Left ?? 0;

    /// <summary>The order that collects pieces of this colour.</summary>
    public OrderManager? OrderOf(PieceColour colour) =>
        colour == PieceColour.None ? null : OrderOf(GoalKind.Pieces[(int)colour - 1]);

    /// <summary>The goals that the panel shows, in its order, each with its order if it is one.</summary>
    public IEnumerable<(GoalSlot Slot, OrderManager? Order)> Shown()
    {
        var orders = 0;
        foreach (var slot in GoalSlot.Of(_level.Document))
            yield return (slot, slot.Kind.IsOrder ? _orders[orders++] : null);
    }

    /// <summary>What is left of each goal that the panel shows.</summary>
    public IEnumerable<int> Remaining() => Shown().Select(shown => shown.Order?.Open ?? Left(shown.Slot.Kind));

    /// <summary>A flight has brought an item to its order.</summary>
    public void Land(OrderManager order)
    {
        if (order.CompletedCount == order.TotalCompletedCount)
            return;
        order.CompletedCount++;
        _level.View.OrderChanged(order);
    }

    /// <summary>Counts one item for a goal at once, if the level has it.</summary>
    internal void Count(GoalKind kind) => Collect(kind, null);

    /// <summary>The same with a flight from an element: the panel shows the new count when that has landed.</summary>
    internal void Collect(GoalKind kind, Element? from)
    {
        if (OrderOf(kind) is { IsMet: false } order)
        {
            Counted++;
            order.TotalCompletedCount++;
            if (from is null || !_level.View.ElementCollected(from, kind))
                LandAtOnce(order);
        }
        else if (CounterOf(kind) is { Left: > 0 } goal)
        {
            Counted++;
            goal.Left--;
            if (from is null || !_level.View.ElementCollected(from, kind))
            {
                _level.View.GoalChanged(goal);
                _level.View.CountedAtOnce(kind);
            }
        }
    }

    /// <summary>Asks for more of a goal that is still open.</summary>
    internal void Raise(GoalKind kind, int more = 1)
    {
        if (OrderOf(kind) is { IsMet: false } order)
        {
            order.TotalCount += more;
            _level.View.OrderChanged(order);
        }
        else if (CounterOf(kind) is { IsMet: false } goal)
        {
            goal.Left += more;
            _level.View.GoalChanged(goal);
        }
    }

    /// <summary>Counts a plain piece that leaves the board into the order of its colour, and tells the crews.</summary>
    internal void UpdateCandyCounter(BoardPiece piece, BlockManager cell, bool canFly)
    {
        if (!piece.IsPlain)
            return;
        _level.Elements.PieceWent(piece, cell);
        if (OrderOf(piece.Colour) is not { IsMet: false } order)
            return;
        order.TotalCompletedCount++;
        if (!canFly || !_level.View.PieceCollected(piece, cell, order))
            LandAtOnce(order);
    }

    internal bool AwaitsFlights
    {
        get
        {
            foreach (var order in _orders)
            {
                if (order.AwaitsFlights)
                    return true;
            }

            return false;
        }
    }

    internal void LandAll()
    {
        foreach (var order in _orders)
        {
            while (order.AwaitsFlights)
                Land(order);
        }
    }

    internal void CheckCounters()
    {
        foreach (var goal in _counters)
        {
            if (goal is not { IsMet: false, Left: 0 })
                continue;
            goal.IsMet = true;
            _level.View.GoalChanged(goal);
        }
    }

    internal void CheckOrders()
    {
        foreach (var order in _orders)
        {
            if (order is not { IsMet: false, Open: 0 })
                continue;
            order.IsMet = true;
            _level.View.OrderChanged(order);
        }
    }

    private void LandAtOnce(OrderManager order)
    {
        Land(order);
        _level.View.CountedAtOnce(order.Kind);
    }
}
