using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Model;

/// <summary>What wins the level, and how much of it is left. Goals are ticked off when the board has settled.</summary>
public sealed class Goals
{
    private readonly GamePlay _level;
    private readonly GoalCounter?[] _byKind = new GoalCounter?[3];
    private readonly OrderManager?[] _byColour = new OrderManager?[8];

    internal Goals(GamePlay level, LevelGoals goals)
    {
        _level = level;
        TargetScore = goals.Score;
        Set(GoalKind.Jelly, goals.Jelly);
        Set(GoalKind.Nuts, goals.Nuts);
        Set(GoalKind.Ingredients, goals.Ingredients?.Count);
        Counters = [.. _byKind.OfType<GoalCounter>()];
        OrderDetails = [.. goals.Orders.Select(order => new OrderManager(order))];
        foreach (var order in OrderDetails)
            _byColour[(int)order.Colour] ??= order;
    }

    public int? TargetScore { get; }

    public IReadOnlyList<GoalCounter> Counters { get; }

    /// <summary>The orders in the level's own order.</summary>
    public IReadOnlyList<OrderManager> OrderDetails { get; }

    /// <summary>Everything is ticked off.</summary>
    public bool AreMet =>
        (TargetScore ?? 0) <= _level.Score.LevelScore && Counters.All(goal => goal.IsMet)
        && OrderDetails.All(order => order.IsMet);

    /// <summary>The counter of jelly, nuts or ingredients, if the level asks for them.</summary>
    public GoalCounter? CounterOf(GoalKind kind) => _byKind[(int)kind];

    /// <summary>The order that collects pieces of this colour.</summary>
    public OrderManager? OrderOf(PieceColour colour) => colour == PieceColour.None ? null : _byColour[(int)colour];

    /// <summary>What is left of each goal that the panel shows, in its order.</summary>
    public IEnumerable<int> Remaining() => GoalSlot.Of(_level.Document).Select(slot =>
        slot.OrderNumber is { } number
            ? OrderDetails.First(order => order.OrderNo == number).Open
            : CounterOf(slot.Kind)!.Left);

    /// <summary>A flight has brought an item to its order.</summary>
    public void Land(OrderManager order)
    {
        if (order.CompletedCount == order.TotalCompletedCount)
            return;
        order.CompletedCount++;
        _level.View.OrderChanged(order);
    }

    /// <summary>One layer or thing less to go for this goal, if the level has it.</summary>
    /// <returns>How many are left now; nothing if none was to go.</returns>
    internal int? Count(GoalKind kind)
    {
        if (CounterOf(kind) is not { Left: > 0 } goal)
            return null;
        goal.Left--;
        _level.View.GoalChanged(goal);
        return goal.Left;
    }

    /// <summary>Counts a plain piece that leaves the board into the order of its colour.</summary>
    internal void UpdateCandyCounter(BoardPiece piece, BlockManager cell, bool canFly)
    {
        if (!piece.IsPlain || OrderOf(piece.Colour) is not { IsMet: false } order)
            return;
        order.TotalCompletedCount++;
        if (!canFly || !_level.View.PieceCollected(piece, cell, order))
            Land(order);
    }

    internal bool AwaitsFlights
    {
        get
        {
            foreach (var order in OrderDetails)
            {
                if (order.AwaitsFlights)
                    return true;
            }

            return false;
        }
    }

    internal void LandAll()
    {
        foreach (var order in OrderDetails)
        {
            while (order.AwaitsFlights)
                Land(order);
        }
    }

    internal void CheckCounters()
    {
        foreach (var goal in Counters)
        {
            if (goal is not { IsMet: false, Left: 0 })
                continue;
            goal.IsMet = true;
            _level.View.GoalChanged(goal);
        }
    }

    internal void CheckOrders()
    {
        foreach (var order in OrderDetails)
        {
            if (order is not { IsMet: false, Open: 0 })
                continue;
            order.IsMet = true;
            _level.View.OrderChanged(order);
        }
    }

    private void Set(GoalKind kind, int? count) =>
        _byKind[(int)kind] = count is { } total ? new GoalCounter(kind, total) : null;
}
