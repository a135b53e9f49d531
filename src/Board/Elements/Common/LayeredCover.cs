using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>A cover of one cell that loses a layer with each hit and is gone with the last.</summary>
internal abstract class LayeredCover(Origin origin) : Element(origin)
{
    private static readonly Traits Closed = new(Fall.Stops, Hits.AnyGroup | Hits.Direct);

    public override Traits Traits => Closed;

    public sealed override void TakeHit(in Hit hit)
    {
        Layers--;
        Broke(hit);
        if (Layers == 0)
            Remove();
    }

    public override double Worth(in Hit hit) =>
        IsWanted ? GoalStep : Cell.Jelly > 0 && Level.Goals.Wants(GoalKind.Jelly) ? 1 + GoalStep / 2 : 1;

    /// <summary>Scores and counts for a layer that is off already.</summary>
    protected virtual void Broke(in Hit hit)
    {
    }
}
