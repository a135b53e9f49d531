namespace Marrowbloom.Board.Documents;

/// <summary>One position of a level: the cell and what stands on it at the start.</summary>
/// <param name="Cell">The cell's code.</param>
/// <param name="Piece">What the cell's piece is; without effect where <see cref="CellCode.HasPiece"/> is false.</param>
public readonly record struct LevelCell(CellCode Cell, PieceCode Piece);
