using Marrowbloom.Board.Elements.Baskets;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Pineapples;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>Lets the robots march, come in from outside, and lose the level when one boards its saucer.</summary>
internal sealed class RobotCrew : Crew
{
    public const double StepTime = 0.4;
    public const double EntryTime = 1.5;

    private const int WarningCells = 2;

    private readonly List<Saucer> _saucers = [];
    private readonly List<Source> _sources = [];
    private readonly List<Robot> _robots = [];
    private readonly List<BlockManager> _free = [];
    private readonly HashSet<BoardPiece> _moved = [];

    public override bool CallsForForesight => true;

    public void Begin()
    {
        if (Level.Document.Plan<RobotPlan>() is not { } plan)
            return;
        _sources.AddRange(plan.Entries.Select(entry => new Source(entry)));
        (Form, int[])[] edges = [(SaucerKind.Below, plan.BottomExits), (SaucerKind.Above, plan.TopExits)];
        for (var column = 0; column < Level.Grid.Columns; column++)
        {
            foreach (var (form, exits) in edges)
            {
                var way = (Direction)form.Variant;
                if (exits.Contains(column)
                    && Level.Targets.EndOf(column, way) is { } end && Level.Targets.Teleported(end, way) is null)
                {
                    _saucers.Add((Saucer)Level.Changes.Put(end, form));
                }
            }
        }
    }

    public IEnumerator<Wait>? CheckForMovingObject()
    {
        // all together: who goes on must not lose again at the next move
        var isAnyTaken = false;
        foreach (var saucer in _saucers)
        {
            if (saucer.Cell.Piece?.Element is not Robot robot || robot.Way != saucer.Way)
                continue;
            Board(robot, saucer);
            isAnyTaken = true;
        }

        return isAnyTaken ? TakeOff() : null;
    }

    public IEnumerator<Wait>? MoveMovingObject()
    {
        // those in front step first
        _robots.Clear();
        var cells = Level.Grid.UsableCells;
        for (var i = 1 - cells.Length; i <= cells.Length; i++)
        {
            var (cell, way) = i <= 0 ? (cells[-i], Direction.Down) : (cells[i - 1], Direction.Up);
            if (cell.Element is Robot robot && robot.Way == way)
                _robots.Add(robot);
        }

        return _robots.Count > 0 ? March() : null;
    }

    public IEnumerator<Wait>? RobotFromOutSide()
    {
        var isAwaited = !Level.Elements.All.Exists(element => element is Robot);
        var isAnyDue = false;
        foreach (var source in _sources)
        {
            source.IsDue = source.Intervals.ComesDue(Level.MovesMade);
            if (!source.IsDue && source.LosesPatience(isAwaited))
                (source.IsDue, isAwaited) = (true, false);
            isAnyDue |= source.IsDue;
        }

        return isAnyDue ? Enter() : null;
    }

    /// <summary>What it is worth to a headless player to be rid of a robot, the more the nearer its saucer.</summary>
    public double Danger(Robot robot)
    {
        foreach (var saucer in _saucers)
        {
            if (saucer.Way == robot.Way && saucer.Cell.Column == robot.Cell.Column)
                return 60.0 / (1 + Math.Abs(saucer.Cell.Row - robot.Cell.Row));
        }

        return 0;
    }

    // new pieces around a robot that has no group may give it one
    public override double Worth(BlockManager cell)
    {
        double worth = 0;
        foreach (var robot in _robots)
        {
            var rows = (cell.Row - robot.Cell.Row) * (robot.Way == Direction.Down ? 1 : -1);
            if (rows is >= 0 and <= 2 && Math.Abs(cell.Column - robot.Cell.Column) <= 1 && !robot.IsGone)
                worth += Danger(robot) / 20;
        }

        return worth;
    }

    public override void Hash(ref StateHash hash)
    {
        foreach (var source in _sources)
            hash.Add(source.Left ^ (source.Waited << 12) ^ (source.Intervals.Current << 20));
    }

    private static BlockManager? GetBlockToReplaceMovingObj(Robot robot)
    {
        for (var cell = robot.Cell; cell.Wire(robot.Way) is null && cell[robot.Way] is { } next; cell = next)
        {
            if (next.Element is { Traits.IsSteppedOver: true })
                continue;
            if (next.Cover is not null)
                break;
            if (next.Piece is not null)
                return next;
        }

        return null;
    }

    // what never goes would keep the jelly below it for good
    private static bool WouldBuryJelly(BlockManager from, BlockManager to) =>
        to.Jelly > 0 && from.Piece?.Element is Machine or Basket or Slicer;

    private void Board(Robot robot, Saucer saucer)
    {
        saucer.Take(robot);

        // a player who goes on must still be able to fill the order
        var toCome = _sources.Sum(source => (long)source.Left);
        if (Level.Goals.Left(RobotKind.Order) > Level.Elements.Count(robot.Kind) + toCome)
            _sources.Add(new(new(robot.Colour, robot.Way, 1, [1], 0, [.. Enumerable.Range(0, Level.Grid.Columns)])));
    }

    private IEnumerator<Wait> TakeOff()
    {
        yield return Wait.Seconds(1);
        yield return Wait.For(Level.Flow.Settle());
        Level.Process.Lose();
    }

    private IEnumerator<Wait> March()
    {
        // the pieces that fell are seen to land first
        yield return Wait.Seconds(0.3);
        _moved.Clear();
        foreach (var robot in _robots)
        {
            if (_moved.Contains(robot.Cell.Piece!))
                continue;
            var beyond = Level.Targets.Teleported(robot.Cell, robot.Way);
            var isTeleported = beyond is { IsOpen: true, Piece.IsPlain: false };
            if ((isTeleported ? beyond : GetBlockToReplaceMovingObj(robot)) is not { } target
                || WouldBuryJelly(target, robot.Cell))
            {
                continue;
            }

            _moved.Add(target.Piece!);
            robot.StepTo(target, isTeleported ? 0 : StepTime, !isTeleported && Warn(target, robot.Way));
        }

        if (_moved.Count > 0)
            yield return Wait.Seconds(StepTime + 0.05);
    }

    private bool Warn(BlockManager cell, Direction way)
    {
        foreach (var saucer in _saucers)
        {
            if (saucer.Way != way || saucer.Cell.Column != cell.Column
                || Math.Abs(saucer.Cell.Row - cell.Row) > WarningCells)
                continue;
            saucer.Wake();
            return true;
        }

        return false;
    }

    private IEnumerator<Wait> Enter()
    {
        foreach (var source in _sources)
        {
            if (!source.IsDue || EntryCell(source.Entry) is not { } cell)
                continue;
            Level.Changes.Put(cell, RobotKind.Of(source.Entry.Colour), (int)source.Entry.Way);
            source.Left--;
            yield return Wait.Seconds(EntryTime);
        }

        _sources.RemoveAll(source => source.Left == 0);
    }

    // a plain piece in the row nearest to their edge that has one
    private BlockManager? EntryCell(RobotEntry entry)
    {
        _free.Clear();
        var grid = Level.Grid;
        for (var depth = 0; depth < grid.Rows && _free.Count == 0; depth++)
        {
            var row = entry.Way == Direction.Down ? depth : grid.Rows - 1 - depth;
            foreach (var column in entry.Columns)
            {
                if (grid.GetBlockFromIndex(row, column) is { } cell && Targets.IsPlain(cell))
                    _free.Add(cell);
            }
        }

        return _free.Count > 0 ? Level.Host.Rules.Pick(_free) : null;
    }

    private sealed class Source(RobotEntry entry)
    {
        public RobotEntry Entry => entry;

        public Series Intervals { get; } = new(entry.Intervals);

        public int Left { get; set; } = entry.Count > 0 ? entry.Count : int.MaxValue;

        public int Waited { get; private set; }

        public bool IsDue { get; set; }

        public bool LosesPatience(bool isAwaited)
        {
            var isOver = isAwaited && entry.Patience != 0 && Waited == entry.Patience;
            Waited = isAwaited && !isOver ? Waited + 1 : 0;
            return isOver;
        }
    }
}
