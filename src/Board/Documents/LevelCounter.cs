namespace Marrowbloom.Board.Documents;

/// <summary>A goal with a flag of its own, and how much it asks for.</summary>
public readonly record struct LevelCounter(GoalKind Kind, int Count);
