using System.Diagnostics.CodeAnalysis;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>Lets spiders jump and spin their nets, come in from outside, and get well.</summary>
internal sealed class SpiderCrew : Crew
{
    public const double JumpTime = 0.8;
    public const double EntryTime = 1.5;

    private const int JumpsPerLaugh = 4;

    private static readonly int[] UsualSurprises = [0, 1, 3, 5];

    private readonly List<Spider> _due = [];
    private readonly List<(Spider Spider, BlockManager From, BlockManager To)> _jumps = [];
    private int _entered;
    private int _waited;

    private SpiderPlan Plan => field ??= Level.Document.Plan<SpiderPlan>() ?? new(0, null, 0, 0, 0);

    public IEnumerator<Wait>? MoveSpider()
    {
        if (Plan.Interval == 0 || Level.GameOver || Level.GameComplete)
            return null;
        _due.Clear();
        var (laughs, targets) = (false, 0);
        foreach (var cell in Level.Grid.UsableCells)
        {
            targets += IsTarget(cell) ? 1 : 0;
            if (cell.Element is not Spider spider || spider.Form == SpiderKind.Bug)
                continue;
            var age = spider.Age();
            laughs |= age % (JumpsPerLaugh * (long)Plan.Interval) == 0;
            if (age % Plan.Interval == 0)
                _due.Add(spider);
        }

        return _due.Count > 0 && targets >= _due.Count ? Jump(laughs) : null;
    }

    public IEnumerator<Wait>? SpiderFromOutSide()
    {
        if (_entered >= Plan.ToCome || !IsEntryDue())
            return null;
        Level.Cycle.Claimed = default;
        return Level.Targets.Draw(IsTarget) is { } cell ? Enter(cell) : null;
    }

    public void ResetBugHealth()
    {
        foreach (var element in Level.Elements.All)
            (element as Spider)?.ResetBugHealth();
    }

    public override void Hash(ref StateHash hash) => hash.Add(_entered | (_waited << 16));

    private static bool IsTarget(BlockManager cell) => Targets.IsPlain(cell) && cell.Jelly == 0;

    private static BlockManager?[] Nets(BlockManager from, int surprise) => surprise switch
    {
        0 => [from],
        1 => [from, from[Direction.Right], from[Direction.Down], from[Direction.Right]?[Direction.Down]],
        3 => [from, from[Direction.Right]],
        5 => [from, from[Direction.Down]],
        _ => [],
    };

    // what has to sink to an exit is never held up
    private bool CanAttackWeb([NotNullWhen(true)] BlockManager? cell) =>
        cell is { IsOpen: true, Element: not (Spider or { Traits: { Hits: Hits.None, CanBeTraded: false } }) }
        && Level.Targets.StaysInReach(cell);

    private bool IsEntryDue()
    {
        if (Plan.EntryInterval != 0 && Level.MovesMade % Plan.EntryInterval == 0)
            return true;
        if (Plan.Patience == 0 || Level.Elements.All.Exists(element => element.Form == SpiderKind.Jumper))
            return false;
        _waited = _waited == Plan.Patience ? 0 : _waited + 1;
        return _waited == 0;
    }

    private IEnumerator<Wait> Enter(BlockManager cell)
    {
        _entered++;
        Level.Changes.Put(cell, SpiderKind.Jumper);
        yield return Wait.Seconds(EntryTime);
    }

    private IEnumerator<Wait> Jump(bool laughs)
    {
        // none lands where a net may be spun
        Level.Cycle.Claimed = default;
        foreach (var spider in _due)
        {
            foreach (var cell in Nets(spider.Cell, 1))
                Level.Cycle.Claimed.Add(cell ?? spider.Cell);
        }

        Level.Host.Rules.Shuffle(_due);
        _jumps.Clear();
        foreach (var spider in _due)
        {
            if (Level.Targets.Draw(IsTarget) is { } to)
                _jumps.Add((spider, spider.Cell, to));
        }

        if (_jumps.Count == 0)
            yield break;
        if (laughs)
        {
            _jumps.ForEach(jump => jump.Spider.Do(SpiderDeed.Laughs));
            yield return Wait.Seconds(1);
        }

        _jumps.ForEach(jump => jump.Spider.Do(SpiderDeed.Crouches));
        yield return Wait.Seconds(1.1);
        foreach (var (spider, from, to) in _jumps)
        {
            Level.Changes.RemovePiece(to);
            Level.Changes.Trade(from, to, JumpTime, bow: 1.2f);
            Level.Changes.PutPiece(from);
            spider.Do(SpiderDeed.Jumps);
        }

        yield return Wait.Seconds(0.3);
        _jumps.ForEach(jump => SpiderGenerations(jump.From));
        yield return Wait.Seconds(JumpTime - 0.2);
    }

    private void SpiderGenerations(BlockManager from)
    {
        var chance = Level.Host.Rules;
        foreach (var cell in Nets(from, Plan.Surprises?.Pick(chance) ?? chance.Pick(UsualSurprises)))
        {
            if (CanAttackWeb(cell))
                Level.Changes.Put(cell, NetKind.Spun);
        }
    }
}
