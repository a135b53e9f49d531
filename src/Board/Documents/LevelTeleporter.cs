namespace Marrowbloom.Board.Documents;

/// <summary>What falls into the entrance goes on falling from the exit.</summary>
public readonly record struct LevelTeleporter(CellPlace Entrance, CellPlace Exit);
