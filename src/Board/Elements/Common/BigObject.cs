using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>
/// Lies over several cells and loses a layer at a time. Without the last one it still holds its cells, until its
/// <see cref="LeavingCrew{T}"/> takes it off the settled board.
/// </summary>
internal abstract class BigObject(Origin origin) : Element(origin)
{
    /// <summary>Those of its kind that are finished together leave together, and not in turn.</summary>
    public virtual bool LeavesWithOthers => false;

    public override bool Takes(in Hit hit) => Layers > 0 && base.Takes(hit);

    // the last hits count more: they also open its cells
    // the one with most left to take decides how long the level lasts
    public override double Worth(in Hit hit) => IsWanted ? GoalStep + 1 + 0.4 * Layers : 1 + 1.0 / Layers;

    /// <summary>Takes it off the board, in the time that this needs.</summary>
    public abstract IEnumerator<Wait> Leave();

    /// <summary>Takes a layer off; true for the last one, with which it joins those that leave.</summary>
    protected bool LoseLayer<T>(T self)
        where T : BigObject
    {
        if (--Layers == 0)
            Level.Crew<LeavingCrew<T>>().Load(self);
        return Layers == 0;
    }

    /// <summary>The plain way to leave: at once, with points and a pause.</summary>
    protected IEnumerator<Wait> Vanish(double seconds, int points = 0)
    {
        if (points > 0)
            Level.Score.AddScore(points);
        Remove();
        yield return Wait.Seconds(seconds);
    }

    /// <summary>The colour that the level tells, or else one of those in play.</summary>
    protected PieceColour OrDrawn(PieceColour told) =>
        told != PieceColour.None ? told : Level.Host.Rules.Pick(Level.Colours.ColorComb);
}
