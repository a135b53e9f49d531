using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.Board.Model;

namespace Marrowbloom.Game.Board.Moves;

/// <summary>
/// Lets the pieces above the holes fall straight down and asks the refill for new ones at the top. All columns move within
/// one frame; the falls that are seen run on.
/// </summary>
internal sealed class Gravity
{
    /// <summary>How long a piece falls, however far.</summary>
    public const double BlockMoveTime = 0.4;

    private readonly GamePlay _level;
    private readonly BlockManager[][] _columns;
    private readonly List<BlockManager> _waiting = [];
    private int _affectedColumns;

    public Gravity(GamePlay level)
    {
        _level = level;
        var grid = level.Grid;
        _columns =
        [
            .. Enumerable.Range(0, grid.Columns).Select(
                column => Enumerable.Range(0, grid.Rows).Select(row => grid[row, column]).ToArray()),
        ];
    }

    /// <summary>A piece may have left a cell since the last fall.</summary>
    public bool HasAffectedColumns => _affectedColumns != 0;

    /// <summary>Notes that something changed in the cell's column.</summary>
    public void Touch(BlockManager cell) => _affectedColumns |= 1 << cell.Column;

    public IEnumerator<Wait> CheckAllAffectedColumns()
    {
        if (_affectedColumns == 0)
            yield break;
        var hasHole = ColumnHaveUpdate();
        if (hasHole)
            yield return Wait.Seconds(0.15);
        foreach (var column in _columns)
            UpdateThisColumn(column);
        _level.View.BadgesChanged();
        _affectedColumns = 0;
        if (hasHole)
            yield return Wait.Seconds(0.1);
    }

    private bool ColumnHaveUpdate()
    {
        for (var i = 0; i < _columns.Length; i++)
        {
            if ((_affectedColumns & (1 << i)) != 0 && Walk(_columns[i], moves: false))
                return true;
        }

        return false;
    }

    private void UpdateThisColumn(BlockManager[] column)
    {
        Walk(column, moves: true);
        if (_waiting.Count > 0)
            _level.Refill.AddNewCandy(_waiting);
    }

    // goes up the column with the empty cells that wait for a piece, the lowest first; true when there is anything to do
    private bool Walk(BlockManager[] column, bool moves)
    {
        _waiting.Clear();
        for (var row = column.Length - 1; row >= 0; row--)
        {
            var cell = column[row];
            if (cell is { IsPlayable: false, IsWall: false })
                continue;
            if (!cell.IsOpen || cell.Wire(Direction.Down) is not null)
                _waiting.Clear();
            if (!cell.IsOpen)
                continue;
            if (cell.Piece is not null)
            {
                if (_waiting.Count == 0)
                    continue;
                if (!moves)
                    return true;
                MoveCandyToPosition(cell, _waiting[0]);
                _waiting.RemoveAt(0);
            }

            _waiting.Add(cell);
        }

        return _waiting.Count > 0;
    }

    private void MoveCandyToPosition(BlockManager from, BlockManager to)
    {
        var piece = from.Piece!;
        from.Piece = null;
        to.Piece = piece;
        _level.View.PieceFell(piece, from, to, BlockMoveTime);
    }
}
