using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// Finds the cells on which elements act. They are drawn from the rules' chance, and none twice in one settle cycle.
/// </summary>
internal sealed class Targets(GamePlay level)
{
    private readonly List<BlockManager> _found = [];

    public static bool IsPlain(BlockManager cell) => cell is { IsOpen: true, Piece.IsPlain: true };

    public static bool CanBeThrownAt(BlockManager cell) =>
        cell is { IsOpen: true, Piece: { IsPlain: true } or { Element.Traits.CanBeThrownAt: true } };

    public static bool CanBeCovered(BlockManager cell) =>
        cell is { IsOpen: true, Piece: { IsPlain: true } or { Element.Traits.CanBeCovered: true } };

    public static bool CanBeTraded(BlockManager cell) =>
        cell is { IsOpen: true, Piece: { IsPlain: true } or { Element.Traits.CanBeTraded: true } };

    /// <summary>The cell on that side, unless it is a gap or lies behind a wire.</summary>
    public static BlockManager? Beside(BlockManager cell, Direction side) =>
        cell.Wire(side) is null && cell[side] is { IsPlayable: true } next ? next : null;

    /// <summary>
    /// The same for what walks: down an entrance and up an exit it comes out at the teleporter's other end.
    /// </summary>
    public BlockManager? Beyond(BlockManager cell, Direction side)
    {
        foreach (var (entrance, exit) in level.Document.Teleporters)
        {
            if (side == Direction.Down && entrance == cell.Place)
                return level.Grid[exit];
            if (side == Direction.Up && exit == cell.Place)
                return level.Grid[entrance];
        }

        return Beside(cell, side);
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
