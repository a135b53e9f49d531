using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Robots;

/// <summary>
/// Walks one cell towards its saucer after each move. It goes with a group of its colour; blasts pass it by.
/// </summary>
internal sealed class Robot(Origin origin) : Element(origin)
{
    private static readonly Traits Marching = new(Fall.IsPassed, Hits.Member | Hits.Rocket)
    {
        JoinsGroups = true,
        CanBeTapped = true,
        PairsInVain = true,
    };

    private static readonly ElementLook Tin = new("creatures/robot-?")
    {
        HitEffect = "movingObjDestroy?",
        HitSounds = ["robotBreak"],
        ActSound = "robotStep",
    };

    /// <summary>The count of one that comes from outside is its way.</summary>
    public Direction Way { get; } = origin.Index is { } index
        ? origin.Level.Document.Plan<RobotPlan>()!.Ways[index] : (Direction?)origin.Count ?? Direction.Down;

    /// <summary>It has come within two steps of a saucer.</summary>
    public bool IsNearSaucer { get; private set; }

    public override Traits Traits => Marching;

    public override ElementLook Look => Tin;

    public override void TakeHit(in Hit hit)
    {
        Layers = 0;
        Count();
        Remove();
    }

    public override double Worth(in Hit hit) => (IsWanted ? 2 * GoalStep : 1) + Level.Crew<RobotCrew>().Danger(this);

    // it trades places with the piece in front, which often breaks its group
    public override double WorthNextMove(in Hit hit, bool isHitNow) => base.WorthNextMove(hit, isHitNow) / 4;

    public override void Hash(ref StateHash hash) => hash.Add((int)Way);

    public void StepTo(BlockManager target, double seconds, bool isNearSaucer)
    {
        IsNearSaucer = isNearSaucer;
        Level.Changes.Trade(Cell, target, seconds);
        Act();
    }

    public override Figure MakeFigure() => new RobotFigure(this);
}
