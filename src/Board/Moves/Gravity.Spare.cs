using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Moves;

// Falling aslant, which no rule asks for.
internal sealed partial class Gravity
{
    private const double SlideTime = BlockMoveTime / 3;

    /// <summary>
    /// Lets one cell's column fall, and may then slide the cell's piece aslant into a hole that nothing else fills.
    /// </summary>
    public IEnumerator<Wait> ArrangeThisColumn(BlockManager cell, bool doCheckNextEmpty)
    {
        foreach (var path in _teleportColumns.Where(path => path.Cells.Contains(cell)))
            UpdateThisColumn(path);
        UpdateThisColumn(_columns[cell.Column]);
        var hole = HoleAslant(cell, Direction.Left) ?? HoleAslant(cell, Direction.Right);
        if (!doCheckNextEmpty || hole is null)
            yield break;
        (hole.Piece, cell.Piece) = (cell.Piece, null);
        _level.View.PieceFell(hole.Piece!, cell, hole, SlideTime);
        yield return Wait.For(ArrangeThisColumn(cell, doCheckNextEmpty));
        yield return Wait.Seconds(SlideTime);
        yield return Wait.For(ArrangeThisColumn(hole, doCheckNextEmpty));
    }

    private static BlockManager? HoleAslant(BlockManager cell, Direction side) =>
        cell is { IsOpen: true, Piece.Element: null or { Traits.Fall: Fall.Falls } }
        && cell[Direction.Down]?[side] is { IsOpen: true, Piece: null, Behind: null or { IsGone: true } } hole
        && !Targets.StickInbetween(cell, hole) ? hole : null;
}
