namespace Marrowbloom.Board.Documents;

/// <summary>What wins the level: all that is set here. Nothing set means the goal is not asked for.</summary>
public sealed record LevelGoals
{
    public int? Score { get; init; }

    /// <summary>Layers of jelly to clear; can be fewer than lie on the board.</summary>
    public int? Jelly { get; init; }

    /// <summary>Layers of coconuts and walnuts to crack: all on the board.</summary>
    public int? Nuts { get; init; }

    public IReadOnlyList<LevelOrder> Orders { get; init; } = [];

    public IngredientGoal? Ingredients { get; init; }
}
