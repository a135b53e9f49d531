namespace Marrowbloom.Game.Levels;

/// <summary>A row of a table of difficulties: the levels that have this one.</summary>
public sealed record LevelDifficultiesData(IReadOnlyList<int> Levels, LevelDifficulty LevelDifficulty);
