namespace Marrowbloom.Board.Documents;

/// <summary>What wins the level: all that is set here. Nothing set means the goal is not asked for.</summary>
public sealed record LevelGoals
{
    public int? Score { get; init; }

    /// <summary>Layers of jelly to clear; can be fewer than lie on the board.</summary>
    public int? Jelly { get; init; }

    public IReadOnlyList<LevelOrder> Orders { get; init; } = [];

    /// <summary>The goals of elements that are no orders, by their flags.</summary>
    public IReadOnlyList<LevelCounter> Counters { get; init; } = [];

    /// <summary>The same with the jelly before them.</summary>
    internal IEnumerable<LevelCounter> AllCounters =>
        Jelly is { } jelly ? Counters.Prepend(new(GoalKind.Jelly, jelly)) : Counters;
}
