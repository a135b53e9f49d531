using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.CandyBags;

/// <summary>
/// Lets the bags at the foot of their columns leave, to come in again at the top, and all others sink.
/// </summary>
internal sealed class CandyBagCrew : Crew
{
    private const double StepTime = 0.3;

    private readonly List<CandyBag> _bags = [];
    private readonly HashSet<CandyBag> _done = [];

    /// <summary>Bags are on their way out. They will be back, so no new one is missed.</summary>
    public bool AreLeaving { get; private set; }

    public IEnumerator<Wait>? CheckForCandyBag()
    {
        Gather();
        _bags.RemoveAll(bag => !IsAtFoot(bag.Cell));
        return _bags.Count > 0 ? Leave() : null;
    }

    public IEnumerator<Wait>? MoveCandyBag()
    {
        Gather();
        _done.Clear();
        return _bags.Count > 0 ? Sink() : null;
    }

    private static bool IsAtFoot(BlockManager cell)
    {
        for (var below = cell[Direction.Down]; below is not null; below = below[Direction.Down])
        {
            if (below.IsPlayable && below.Cover is not Jams.LicoriceMachine)
                return false;
        }

        return !cell.IsTeleportEntrance;
    }

    // the lowest first, each row from the right
    private void Gather()
    {
        _bags.Clear();
        var cells = Level.Grid.UsableCells;
        for (var i = cells.Length - 1; i >= 0; i--)
        {
            if (cells[i].Element is CandyBag bag)
                _bags.Add(bag);
        }
    }

    private IEnumerator<Wait> Leave()
    {
        AreLeaving = true;
        foreach (var bag in _bags.OrderBy(static bag => bag.Cell.Column))
        {
            Level.Changes.Remove(bag);
            yield return Wait.Seconds(0.1);
        }

        yield return Wait.Seconds(0.5);
        yield return Wait.For(Level.Flow.Settle());
        foreach (var bag in _bags)
            Level.Drops.Bring(bag.Form, bag.Wear);
        AreLeaving = false;
    }

    private IEnumerator<Wait> Sink()
    {
        var hasMoved = false;
        foreach (var bag in _bags)
        {
            if (bag.IsNew)
                _done.Add(bag);
            bag.IsNew = false;
        }

        // the pieces that fell are seen to land first
        if (_bags.Count > _done.Count)
            yield return Wait.Seconds(0.8);
        foreach (var bag in _bags)
            hasMoved |= Step(bag);
        if (hasMoved)
            yield return Wait.Seconds(0.5);
    }

    private bool Step(CandyBag bag)
    {
        if (!_done.Add(bag))
            return false;
        var exit = Level.Targets.Teleported(bag.Cell, Direction.Down);

        // bags that wait behind a teleporter make room first
        if (exit is not null)
            MakeRoom(exit);
        var isTeleported = Targets.CanBePushed(exit);
        if ((isTeleported ? exit : FindEndBlockForCandyBag(bag.Cell)) is not { } target)
            return false;
        if (target.Element is CandyBag displaced)
            _done.Add(displaced);
        bag.StepTo(target, isTeleported ? 0 : StepTime);
        return true;
    }

    private void MakeRoom(BlockManager? cell)
    {
        if (cell?.Element is not CandyBag ahead)
            return;
        MakeRoom(cell[Direction.Down]);
        if (ahead.Cell == cell)
            Step(ahead);
    }

    // it slips past a wire sideways
    private BlockManager? FindEndBlockForCandyBag(BlockManager cell)
    {
        var below = cell[Direction.Down];
        if (Targets.CanBePushed(below) && cell.Wire(Direction.Down) is null)
            return below;
        var (left, right) = (below?[Direction.Left], below?[Direction.Right]);
        return (Targets.CanBePushed(left), Targets.CanBePushed(right)) switch
        {
            (true, true) => Level.Host.Rules.Next(2) == 0 ? left : right,
            (true, false) => left,
            (false, true) => right,
            _ => null,
        };
    }
}
