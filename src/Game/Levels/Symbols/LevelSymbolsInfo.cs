namespace Marrowbloom.Game.Levels.Symbols;

/// <summary>What a map could show on a level.</summary>
public sealed record LevelSymbolsInfo(int Level, LevelSymbol LevelSymbol, bool IsHardLevel);
