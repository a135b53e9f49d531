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

    /// <summary>The square around a cell, corners included.</summary>
    public void Square(BlockManager centre, int reach, List<BlockManager> reached) =>
        Spread(centre, (rows, columns) => Math.Max(rows, columns) <= reach, reached);

    /// <summary>The cells at most so many steps away.</summary>
    public void Diamond(BlockManager centre, int reach, List<BlockManager> reached) =>
        Spread(centre, (rows, columns) => rows + columns <= reach, reached);

    /// <summary>All plain pieces of a colour, caged ones included, from the bottom up.</summary>
    public void Colour(PieceColour colour, List<BlockManager> reached)
    {
        foreach (var cell in level.Groups.AllOf(colour))
            Reach(cell, Hit.Power, reached);
        reached.SortFromBottom();
    }

    private void Line(BlockManager from, Direction side, List<BlockManager> reached, HitSource source)
    {
        level.View.RocketFlew(from, side);
        for (var cell = from; cell is not null; cell = cell[side])
        {
            var isEnd = cell.EndsLines;
            Reach(cell, new Hit(source), reached);
            level.Wires.Pass(cell);
            if (isEnd)
                break;
        }
    }

    private void Spread(BlockManager centre, Func<int, int, bool> isNear, List<BlockManager> reached)
    {
        Reach(centre, Hit.Area, reached);
        foreach (var cell in level.Grid.Cells)
        {
            if (isNear(Math.Abs(cell.Row - centre.Row), Math.Abs(cell.Column - centre.Column)) && !IsShielded(cell, centre))
                Reach(cell, Hit.Area, reached);
        }
    }

    private bool IsShielded(BlockManager corner, BlockManager centre) =>
        Math.Abs(corner.Row - centre.Row) == 1 && Math.Abs(corner.Column - centre.Column) == 1
        && Shields(level.Grid[corner.Row, centre.Column]) && Shields(level.Grid[centre.Row, corner.Column]);

    private static bool Shields(BlockManager cell) => cell.Element?.ShieldsCornerAt(cell) ?? false;

    private void Reach(BlockManager cell, in Hit hit, List<BlockManager> reached)
    {
        if (!cell.IsPlayable || reached.Contains(cell))
            return;
        reached.Add(cell);
        level.Hits.DowngradeBlockEnergy(cell, hit);
    }
}
