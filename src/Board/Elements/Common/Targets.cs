using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// Finds the cells on which elements act. They are drawn from the rules' chance, and none twice in one settle cycle.
/// </summary>
internal sealed class Targets(GamePlay level)
{
    private readonly List<BlockManager> _found = new(LevelDocument.MostRows * LevelDocument.MostColumns);
    private readonly List<BlockManager> _around = new(LevelCheck.FewestTouchingCells + 4);

    public static bool IsPlain(BlockManager cell) => cell is { IsOpen: true, Piece.IsPlain: true };

    public static bool CanBeThrownAt(BlockManager cell) =>
        cell is { IsOpen: true, Piece: { IsPlain: true } or { Element.Traits.CanBeThrownAt: true } };

    public static bool CanBeCovered(BlockManager cell) =>
        cell is { IsOpen: true, Piece: null or { Element: null or { Traits.CanBeCovered: true } } };

    public static bool CanBeTraded(BlockManager cell) =>
        cell is { IsOpen: true, Piece.Element: null or { Traits.CanBeTraded: true } };

    public static bool CanBePushed(BlockManager? cell) =>
        cell is { IsOpen: true, Piece.Element: null or { Traits: { CanBeTraded: true } or { CanBePushed: true } } };

    /// <summary>
    /// Whether wires part two cells that touch: the one between them, or across a corner one on each way round it.
    /// </summary>
    public static bool StickInbetween(BlockManager from, BlockManager to)
    {
        var (rows, columns) = (to.Row - from.Row, to.Column - from.Column);
        var along = rows < 0 ? Direction.Up : Direction.Down;
        var across = columns < 0 ? Direction.Left : Direction.Right;
        return (Math.Abs(rows), Math.Abs(columns)) switch
        {
            (1, 0) => from.Wire(along) is not null,
            (0, 1) => from.Wire(across) is not null,
            (1, 1) => (from.Wire(along) ?? from[along]!.Wire(across)) is not null
                && (from.Wire(across) ?? from[across]!.Wire(along)) is not null,
            _ => false,
        };
    }

    /// <summary>The cell on that side, unless it is a gap or lies behind a wire.</summary>
    public static BlockManager? Beside(BlockManager cell, Direction side) =>
        cell.Wire(side) is null && cell[side] is { IsPlayable: true } next ? next : null;

    /// <summary>
    /// Where what walks down an entrance or up an exit comes out; nothing on any other cell.
    /// </summary>
    public BlockManager? Teleported(BlockManager cell, Direction side)
    {
        foreach (var (entrance, exit) in level.Document.Teleporters)
        {
            if (side == Direction.Down && entrance == cell.Place)
                return level.Grid[exit];
            if (side == Direction.Up && exit == cell.Place)
                return level.Grid[entrance];
        }

        return null;
    }

    /// <summary>The highest or the lowest cell of a column; nothing in a column of gaps.</summary>
    public BlockManager? EndOf(int column, Direction end)
    {
        var (cell, back) = end == Direction.Up
            ? (level.Grid[0, column], Direction.Down) : (level.Grid[level.Grid.Rows - 1, column], Direction.Up);
        while (cell is { IsPlayable: false })
            cell = cell[back];
        return cell;
    }

    /// <summary>
    /// Whether groups can still get beside a cover on this cell. At the head of a column it might shut out the very
    /// pieces that could form them.
    /// </summary>
    public bool StaysInReach(BlockManager cell)
    {
        _around.Clear();
        _around.Add(cell);
        for (var i = 0; i < _around.Count && _around.Count <= LevelCheck.FewestTouchingCells; i++)
        {
            foreach (var side in BlockManager.SpreadOrder)
            {
                if (Beside(_around[i], side) is { } next && !_around.Contains(next) && level.Gravity.Feeds(next, cell))
                    _around.Add(next);
            }
        }

        return _around.Count > LevelCheck.FewestTouchingCells;
    }

    /// <summary>Draws and claims one of the cells that suit; nothing when none is left.</summary>
    public BlockManager? Draw(Predicate<BlockManager> suits)
    {
        _found.Clear();
        foreach (var cell in level.Grid.UsableCells)
        {
            if (!level.Cycle.Claimed.Contains(cell) && suits(cell))
                _found.Add(cell);
        }

        if (_found.Count == 0)
            return null;
        var drawn = level.Host.Rules.Pick(_found);
        level.Cycle.Claimed.Add(drawn);
        return drawn;
    }

    /// <summary>The same for up to so many.</summary>
    public List<BlockManager> Draw(Predicate<BlockManager> suits, int most)
    {
        var drawn = new List<BlockManager>();
        while (drawn.Count < most && Draw(suits) is { } cell)
            drawn.Add(cell);
        return drawn;
    }
}
