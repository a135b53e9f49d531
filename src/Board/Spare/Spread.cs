using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Spare;

/// <summary>
/// Collects the cells of a cone from a cell to one side: straight on, and from there aslant, as far as wires let it. No
/// power uses it today.
/// </summary>
/// <param name="side">Where the cone opens.</param>
/// <param name="onlyEmpty">It flows as jam would: only over cells without a piece.</param>
internal sealed class Spread(Direction side, bool onlyEmpty = false)
{
    private bool IsUpright => side is Direction.Up or Direction.Down;

    /// <summary>Adds the cone's cells to a list, each once.</summary>
    /// <param name="centre">Where it begins.</param>
    /// <param name="cells">The list.</param>
    /// <param name="size">The rows or columns that it spans.</param>
    /// <param name="isFresh">False: only the straight line.</param>
    public void GetSideElements(BlockManager centre, List<BlockManager> cells, int size, bool isFresh = true)
    {
        if (IsFull(centre))
            return;
        var line = Straight(centre, size - (size == 2 && isFresh ? 0 : 1));
        line.ForEach(cell => Add(cells, cell));
        if (!isFresh)
            return;
        var (first, second) = IsUpright ? (Direction.Left, Direction.Right) : (Direction.Up, Direction.Down);
        foreach (var cell in line)
        {
            GetSideElements(cell, cells, size, isFresh: false);
            var left = size - Math.Abs(cell.Row - centre.Row) - Math.Abs(cell.Column - centre.Column);
            Aslant(cell, first, left, cells);
            Aslant(cell, second, left, cells);
        }
    }

    private static Direction Opposite(Direction direction) => (Direction)(((int)direction + 2) % 4);

    private static bool HasWire(BlockManager? cell, Direction at) => cell?.Wire(at) is not null;

    private static void Add(List<BlockManager> cells, BlockManager cell)
    {
        if (!cells.Contains(cell))
            cells.Add(cell);
    }

    private bool IsFull(BlockManager? cell) => onlyEmpty && cell?.Piece is not null;

    // jam that runs up or down skips the cell behind a wire and goes on
    private List<BlockManager> Straight(BlockManager centre, int length)
    {
        var line = new List<BlockManager> { centre };
        if (HasWire(centre, side))
            return line;
        for (var cell = centre[side]; cell is not null && --length > 0; cell = cell[side])
        {
            if (!IsFull(cell) && !HasWire(cell, Opposite(side)))
                line.Add(cell);
            if (HasWire(cell, side) && !(onlyEmpty && IsUpright))
                break;
        }

        return line;
    }

    private void Aslant(BlockManager from, Direction across, int length, List<BlockManager> cells)
    {
        if (IsFull(from[side]) && IsFull(from[across]))
            return;
        for (var cell = from; --length > 0 && CanGo(cell, across) && cell[side]?[across] is { } next; cell = next)
        {
            if (!IsFull(next))
                Add(cells, next);
        }
    }

    // two of the four wires that meet at the corner shut it, if they stand between the cell and the next
    private bool CanGo(BlockManager cell, Direction across)
    {
        var (ahead, aside) = (HasWire(cell, side), HasWire(cell, across));
        if (IsFull(cell) || (ahead && aside))
            return false;
        if (onlyEmpty && (side, across) is (Direction.Up, Direction.Left)
            && cell[across] is null or { Piece: not null })
            return true;
        return !((ahead || HasWire(cell[side], across)) && HasWire(cell[across], side))
            && !(aside && HasWire(cell[side], across));
    }
}
