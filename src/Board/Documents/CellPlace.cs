namespace Marrowbloom.Board.Documents;

/// <summary>A place on the board: row 0 is the top row, column 0 the left one.</summary>
public readonly record struct CellPlace(int Row, int Column)
{
    public override string ToString() => $"({Row}, {Column})";
}
