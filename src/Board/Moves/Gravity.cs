using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Teleporters;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Lets the pieces above the holes fall down their columns and through teleporters, and asks the refill for new ones at
/// the top. All columns move within one frame; the falls that are seen run on.
/// </summary>
internal sealed partial class Gravity
{
    /// <summary>How long a piece falls, however far.</summary>
    public const double BlockMoveTime = 0.4;

    private readonly GamePlay _level;
    private readonly FallPath[] _columns;
    private readonly FallPath[] _teleportColumns;
    private readonly List<int> _waiting = [];
    private int _affectedColumns;
    private int _columnsWithUpdate;

    public Gravity(GamePlay level)
    {
        _level = level;
        var grid = level.Grid;
        _teleportColumns = TeleportChains.TeleportSetUp(grid, level.Document.Teleporters);
        _columns =
        [
            .. Enumerable.Range(0, grid.Columns).Select(column =>
                new FallPath([.. Enumerable.Range(0, grid.Rows).Select(row => grid[row, column])])),
        ];
    }

    /// <summary>A piece may have left a cell since the last fall.</summary>
    public bool HasAffectedColumns => _affectedColumns != 0;

    /// <summary>Notes that something changed in the cell's column.</summary>
    public void Touch(BlockManager cell) => _affectedColumns |= 1 << cell.Column;

    /// <summary>Whether pieces move or come in there in the fall under way.</summary>
    public bool HasUpdate(int column) => (_columnsWithUpdate & (1 << column)) != 0;

    /// <summary>Whether new pieces would still get to a cell if another one were shut.</summary>
    public bool Feeds(BlockManager cell, BlockManager shut)
    {
        foreach (var path in _teleportColumns)
        {
            if (Feeds(path, cell, shut))
                return true;
        }

        return Feeds(_columns[cell.Column], cell, shut);
    }

    public IEnumerator<Wait> CheckAllAffectedColumns()
    {
        _level.Wires.RemoveBroken();
        if (_affectedColumns == 0)
            yield break;
        var hasHole = ColumnHaveUpdate() || _level.Elements.Bodies.Exists(CanFall);
        if (hasHole)
            yield return Wait.Seconds(0.15);
        do
        {
            foreach (var path in _teleportColumns)
                UpdateThisColumn(path);
            foreach (var path in _columns)
                UpdateThisColumn(path);
        }
        while (CheckForBigPowerBreak());

        _level.View.BadgesChanged();
        _affectedColumns = 0;
        if (hasHole)
            yield return Wait.Seconds(0.1);
    }

    private static bool Feeds(FallPath path, BlockManager cell, BlockManager shut)
    {
        var place = Array.IndexOf(path.Cells, cell);
        if (place < 0 || FallAt(cell) != Fall.Falls)
            return false;
        for (var i = place; i >= 0; i--)
        {
            var above = path.Cells[i];
            if (above == shut || FallAt(above) is Fall.Stops or Fall.AsBody || (i < place && path.IsClosedBelow(i)))
                return false;
        }

        return true;
    }

    private static Fall FallAt(BlockManager cell) =>
        cell.IsWall ? Fall.Stops : cell.Element?.Traits.Fall ?? Fall.Falls;

    private static bool CanFall(Element body)
    {
        foreach (var cell in body.Cells)
        {
            var below = cell[Direction.Down];
            var isFree = below is { IsOpen: true, Piece: null } && cell.Wire(Direction.Down) is null;
            if (!isFree && below?.Cover != body)
                return false;
        }

        return true;
    }

    // what lies over several cells falls as far as all below it are free; true when one did
    private bool CheckForBigPowerBreak()
    {
        var hasFallen = false;
        foreach (var body in _level.Elements.Bodies)
        {
            if (!CanFall(body))
                continue;
            do
            {
                foreach (var cell in body.Cells)
                    cell.Cover = null;
                _level.Changes.Install(
                    body, new(body.Cell.Row + 1, body.Cell.Column - body.Shape.Cells[0].Column), body.Shape);
            }
            while (CanFall(body));

            _level.View.ElementFell(body, BlockMoveTime);
            hasFallen = true;
        }

        return hasFallen;
    }

    private bool ColumnHaveUpdate()
    {
        _columnsWithUpdate = 0;
        for (var i = 0; i < _columns.Length; i++)
        {
            if ((_affectedColumns & (1 << i)) != 0 && Walk(_columns[i], moves: false))
                _columnsWithUpdate |= 1 << i;
        }

        return _columnsWithUpdate != 0;
    }

    private void UpdateThisColumn(FallPath path)
    {
        Walk(path, moves: true);
        if (_waiting.Count > 0)
            _level.Refill.AddNewCandy(path, _waiting);
    }

    // goes up the path with the empty cells that wait for a piece, the lowest first; true when there is anything to do
    private bool Walk(FallPath path, bool moves)
    {
        _waiting.Clear();
        for (var i = path.Cells.Length - 1; i >= 0; i--)
        {
            var cell = path.Cells[i];
            if (cell is { IsPlayable: false, IsWall: false })
                continue;
            var fall = FallAt(cell);
            if (fall is Fall.Stops or Fall.AsBody || path.IsClosedBelow(i))
                _waiting.Clear();
            if (fall != Fall.Falls)
                continue;
            if (cell.Piece is not null)
            {
                if (_waiting.Count == 0)
                    continue;
                if (!moves)
                    return true;
                MoveCandyToPosition(path, i, _waiting[0]);
                _waiting.RemoveAt(0);
            }

            _waiting.Add(i);
        }

        return _waiting.Count > 0;
    }

    private void MoveCandyToPosition(FallPath path, int from, int to)
    {
        var (start, end) = (path.Cells[from], path.Cells[to]);
        var piece = start.Piece!;
        start.Piece = null;
        end.Piece = piece;
        if (path.HasTeleport(from, to))
            _level.View.PieceTeleported(piece, path.Cells[from..(to + 1)], isNew: false, BlockMoveTime);
        else
            _level.View.PieceFell(piece, start, end, BlockMoveTime);
    }
}
