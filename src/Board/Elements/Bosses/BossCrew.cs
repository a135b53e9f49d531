/*
 * Decides after a move whether the boss attacks, and plays the attack out. TakeTurn makes its
 * checks at once and returns null for no turn, or the steps of SelectRandomBlock to be run. Those
 * draw attacks and cells and send throws; each throw starts Strike on landing, which hands the
 * cell to BossAttacks. The turn ends only when nothing is in the air and no strike is running.
 */
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Wrappings;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Bosses;

/// <summary>The boss's turn. It changes nothing unless <see cref="BossThrowCrystlePowerFlag"/> is set.</summary>
internal sealed class BossCrew : Crew
{
    private const double FlightTime = 0.6;
    private const int UsualAttacks = 30;

    /// <summary>
    /// Flips each time a due attack meets a board with too many boxes: the first is spared, the
    /// second goes ahead. It shapes later turns, so it belongs in the hash.
    /// </summary>
    private bool _hasSpared;
    /// <summary>
    /// Strikes under way. Some wait 0.3 seconds before they change their cell, when their throw may
    /// already have landed.
    /// </summary>
    private int _striking;

    /// <summary>His next turn ends in an attack. No rule sets it.</summary>
    public bool BossThrowCrystlePowerFlag { get; set; }

    /// <summary>A lesson shows what he does: his turn comes after every move, and he throws boxes.</summary>
    public bool IsShownInLesson { get; set; }

    /// <summary>
    /// Looked up once and kept. The level must have a boss by then.
    /// </summary>
    public Boss Boss => field ??= Level.Elements.Of<Boss>()[0];

    private int Boxes => Level.Elements.Count(WoodenBoxKind.Single.Kind);

    public IEnumerator<Wait>? TakeTurn()
    {
        var interval = Boss.Plan.AttackInterval;
        // Also keeps the remainder below from dividing by zero.
        if (interval == 0)
            return null;
        // Counted down before it is tested, on turns without an attack too: with 1 he can attack
        // this turn, with 2 he sits it out.
        Boss.Dizziness = Math.Max(0, Boss.Dizziness - 1);
        // With an interval of 3 he is due after moves 3, 6 and 9.
        var isDue = Level.MovesMade % interval == 0 || IsShownInLesson;
        if (!isDue || Boss.Dizziness > 0 || Level.GameComplete)
            return null;

        // a board that is half full of his boxes is spared every other time
        if (Boxes > Level.Grid.UsableCells.Length / 2 && (_hasSpared = !_hasSpared))
            return null;
        return Level.GameOver || !Level.Grid.PlainCells.Any() ? null : SelectRandomBlock();
    }

    public override void Hash(ref StateHash hash) => hash.Add(_hasSpared);

    private IEnumerator<Wait> SelectRandomBlock()
    {
        var plan = Boss.Plan;
        if (plan.BossNo == 3)
            yield return Wait.Seconds(1);
        Boss.WindUp();
        yield return Wait.Seconds(0.7);
        if (!BossThrowCrystlePowerFlag)
            yield break;
        BossThrowCrystlePowerFlag = false;
        // The first boss throws one attack at a whole area. The others draw a new attack for each
        // cell, and their first missile bursts into splinters for the rest.
        if (plan.BossNo == 1)
        {
            var attack = DrawAttack();
            var area = Area(Level.Host.Rules.Pick([.. Level.Grid.PlainCells]));
            foreach (var cell in BossAttacks.HitsAnArea(attack) ? area : [])
                Level.Throws.Send(Boss, Missile(cell, attack));
        }
        else
        {
            var cells = Level.Targets.Draw(Targets.IsPlain, Math.Max(1, plan.CellsHit));
            foreach (var cell in cells)
                Level.Throws.Send(Boss, cell == cells[0] ? Missile(cell, DrawAttack()) : Splinter(cells[0], cell));
        }

        yield return Wait.Seconds(plan.BossNo == 2 ? 1.5 : FlightTime + 0.1);
        yield return Wait.Until(() => Level.Throws.InAir == 0 && _striking == 0);
    }

    private IEnumerable<BlockManager> Area(BlockManager around)
    {
        // With 60 usable cells, up to 15 boxes give him the 3x3 around the cell; with more he gets
        // only the 2x2 that starts at it.
        var from = Boxes <= Level.Grid.UsableCells.Length / 4 ? -1 : 0;
        return Level.Grid.UsableCells.Where(cell => Targets.CanBeCovered(cell)
            && cell.Row - around.Row >= from && cell.Row - around.Row <= 1
            && cell.Column - around.Column >= from && cell.Column - around.Column <= 1);
    }

    /// <summary>
    /// A lesson comes first, then the level's own weighted list, then an even draw below 30. Boxes,
    /// 31 and 32, therefore never come from the even draw.
    /// </summary>
    private int DrawAttack() => IsShownInLesson
        ? BossAttacks.Box
        : Boss.Plan.Attacks?.Pick(Level.Host.Rules) ?? Level.Host.Rules.Next(UsualAttacks);

    private IEnumerator<Wait> Strike(BlockManager cell, int attack)
    {
        _striking++;
        yield return Wait.For(BossAttacks.BossAttacksAsPerPro(Level, cell, attack));
        _striking--;
    }

    private Throw Missile(BlockManager to, int attack) =>
        new(to, FlightTime, cell => Level.Run(Strike(cell, attack)))
        {
            LandEffect = "crystal_ball_blast_big",
            LandSound = "bubbleHurdle",
        };

    // it springs from where the missile lands; its curve brings the splash
    private Throw Splinter(BlockManager from, BlockManager to)
    {
        // The delay equals the missile's flight, so a splinter sets off as the missile lands.
        var curve = Boss.Plan.BossNo == 3 ? Curves.SlerpTest8Licorice : Curves.SlerpTest8;
        return Missile(to, DrawAttack()) with
        {
            From = from,
            Delay = FlightTime,
            Seconds = curve.Seconds,
            Curve = curve,
            LandEffect = null,
        };
    }
}
