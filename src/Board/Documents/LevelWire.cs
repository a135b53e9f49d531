namespace Marrowbloom.Board.Documents;

/// <summary>A wire on the border of two cells: no group forms across it.</summary>
/// <param name="First">One cell.</param>
/// <param name="Second">The cell on the other side.</param>
/// <param name="IsBreakable">Hits beside it wear it down.</param>
/// <param name="Hits">Hits that it takes, at least 1.</param>
public sealed record LevelWire(CellPlace First, CellPlace Second, bool IsBreakable, int Hits);
