namespace Marrowbloom.Game.Cloud.Sync.Levels;

/// <summary>What a sync compares of one level.</summary>
/// <param name="LevelNo">The level.</param>
/// <param name="Score">The best score; 0: not won.</param>
/// <param name="Stars">The most stars.</param>
/// <param name="ObjectiveType">Only of a result that was drawn for a level without a record.</param>
public readonly record struct LevelResult(int LevelNo, int Score = 0, int Stars = 0, string? ObjectiveType = null);
