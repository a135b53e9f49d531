namespace Marrowbloom.Board.View.Borders;

/// <summary>One tile of the rim. It stands on the point where four cells meet.</summary>
/// <param name="Row">The row below the point.</param>
/// <param name="Column">The column to its right.</param>
/// <param name="Tile">Its picture.</param>
/// <param name="QuarterTurns">How often it is turned clockwise by 90 degrees.</param>
public readonly record struct BorderPiece(int Row, int Column, BorderTile Tile, int QuarterTurns);
