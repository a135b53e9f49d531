namespace Marrowbloom.Game.Levels.Symbols;

/// <summary>A row of a table of symbols: the levels that have this one, and which of them are hard.</summary>
public sealed record LevelSymbolData(
    IReadOnlyList<int> LevelNos, LevelSymbol LevelSymbol, IReadOnlyList<int> HardLevel);
