using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Moves;

/// <summary>
/// Works out what a blast reaches and hits each of those cells at once. The cells come back in the order in which their
/// pieces are to be cleared, the blast's own cell first.
/// </summary>
internal sealed class Blasts(GamePlay level)
{
    private static readonly (Direction Side, Direction[] Flanks)[] SquareOrder =
    [
        (Direction.Up, [Direction.Left, Direction.Right]),
        (Direction.Down, [Direction.Left, Direction.Right]),
        (Direction.Left, [Direction.Up, Direction.Down]),
        (Direction.Right, [Direction.Up, Direction.Down]),
    ];

    /// <summary>The whole column through a cell.</summary>
    public void Column(BlockManager from, List<BlockManager> reached, HitSource source = HitSource.Line)
    {
        Line(from, Direction.Up, reached, source);
        Line(from, Direction.Down, reached, source);
    }

    /// <summary>The whole row through a cell.</summary>
    public void Row(BlockManager from, List<BlockManager> reached, HitSource source = HitSource.Line)
    {
        Line(from, Direction.Left, reached, source);
        Line(from, Direction.Right, reached, source);
    }

    /// <summary>A cell alone, and without a hit. Its piece goes as a plain one, whatever power it holds.</summary>
    public static void Single(BlockManager origin, List<BlockManager> reached)
    {
        if (origin.Piece is not { Element: null } piece)
            return;
        piece.HasFired = true;
        reached.Add(origin);
    }

    /// <summary>
    /// The square around a cell: the rows above and below, then the columns to the left and right. It spreads straight
    /// out and from there sideways, and ends on a cell that shields. No power reaches further than 1 yet.
    /// </summary>
    public void Square(BlockManager centre, int reach, List<BlockManager> reached)
    {
        if (reach > 1)
            level.View.BoardJolted();
        Reach(centre, Hit.Area, reached);
        foreach (var (side, flanks) in SquareOrder)
            Spread(centre, side, flanks, reach, reached);
    }

    /// <summary>
    /// The cells at most so many steps away: the rows from the top to the middle, then from the bottom. Nothing
    /// shields.
    /// </summary>
    public void Diamond(BlockManager centre, int reach, List<BlockManager> reached)
    {
        Reach(centre, Hit.Area, reached);
        for (var i = 0; i <= 2 * reach; i++)
        {
            var down = i <= reach ? i - reach : 2 * reach + 1 - i;
            var width = reach - Math.Abs(down);
            for (var column = centre.Column - width; column <= centre.Column + width; column++)
            {
                if (level.Grid.GetBlockFromIndex(centre.Row + down, column) is { } cell)
                    Reach(cell, Hit.Area, reached);
            }
        }
    }

    /// <summary>All plain pieces of a colour, caged ones included, from the bottom up.</summary>
    public void Colour(PieceColour colour, List<BlockManager> reached)
    {
        foreach (var cell in level.Groups.AllOf(colour))
            Reach(cell, Hit.Power, reached);
        reached.SortFromBottom();
    }

    private void Line(BlockManager from, Direction side, List<BlockManager> reached, HitSource source)
    {
        level.View.RocketFlew(from, side, isTool: source == HitSource.PanelRocket);
        for (var cell = from; cell is not null; cell = cell[side])
        {
            var isEnd = cell.EndsLines;
            Reach(cell, new Hit(source), reached);
            level.Wires.Pass(cell);
            if (!isEnd)
                continue;
            level.Wires.Hit(cell.Wire(side));
            break;
        }
    }

    // a cell is asked before it is hit: the hit may break its shield
    private void Spread(BlockManager from, Direction side, Direction[] flanks, int reach, List<BlockManager> reached)
    {
        for (var (cell, step) = (from[side], 1); cell is not null && step <= reach; cell = cell[side], step++)
        {
            if (cell.Element?.ShieldsCornerAt(cell) ?? false)
            {
                Reach(cell, Hit.Area, reached);
                return;
            }

            foreach (var flank in flanks)
                Spread(cell, flank, [], reach, reached);
            Reach(cell, Hit.Area, reached);
        }
    }

    private void Reach(BlockManager cell, in Hit hit, List<BlockManager> reached)
    {
        if (!cell.IsPlayable || reached.Contains(cell))
            return;
        reached.Add(cell);
        level.Hits.DowngradeBlockEnergy(cell, hit);
    }
}
