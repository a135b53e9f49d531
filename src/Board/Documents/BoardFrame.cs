namespace Marrowbloom.Board.Documents;

/// <summary>The cells read so far, against which the places named by later settings are checked.</summary>
internal readonly record struct BoardFrame(int Rows, int Columns, IReadOnlyList<LevelCell> Cells)
{
    public CellPlace Check(string what, CellPlace place) =>
        place.Row >= 0 && place.Row < Rows && place.Column >= 0 && place.Column < Columns ? place
            : throw new LevelRefusedException($"{what} lies on {place}, outside the board");

    /// <summary>The lowest cell of a column; nothing in a column of gaps.</summary>
    public CellPlace? Foot(int column)
    {
        for (var row = Rows - 1; row >= 0; row--)
        {
            if (Cells[row * Columns + column].Cell.IsPlayable)
                return new(row, column);
        }
        return null;
    }
}
