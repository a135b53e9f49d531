using Marrowbloom.Board.Elements.Common;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>A machine that throws one portion for each hit, until its goal has all that it needs.</summary>
internal abstract class Dispenser(Origin origin, DispenserCrew crew) : Machine(origin)
{
    public DispenserCrew Crew => crew;

    /// <summary>For a group beside it; a direct hit gives twice as many.</summary>
    protected abstract int Points { get; }

    public override bool Takes(in Hit hit) => !crew.IsDone && base.Takes(hit);

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 2 * Points : Points);
        crew.Load(this);
    }

    // more than what it throws is worth, which can be cleared later
    public override double Worth(in Hit hit) => GoalStep + 1;

    /// <summary>Its kind has thrown its last.</summary>
    public void RunOut() => Act();
}
