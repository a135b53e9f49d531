using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>A hit opens it for the next move; a second hit by then frees the bird.</summary>
internal sealed class BirdCage(Origin origin) : Door(origin)
{
    private static readonly Traits Hanging =
        new(Fall.Falls, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBePushed = true, CanBeCovered = true };

    private static readonly ElementLook Gilded = new("creatures/birdcage")
    {
        LeaveEffect = "open_close_cage_blast",
        LeaveSound = "birdCageBreak",
    };

    private bool _wasJustOpened;

    public override Traits Traits => Hanging;

    public override ElementLook Look => Gilded;

    public override void TakeHit(in Hit hit)
    {
        if (!IsOpen)
        {
            _wasJustOpened = true;
            Swing();
            return;
        }

        Layers = 0;
        Level.Score.AddScore(hit.IsDirect ? 350 : 250);
        Count();
        Remove();
    }

    public override void TakeTurn()
    {
        if (IsOpen && !_wasJustOpened)
            Swing();
        _wasJustOpened = false;
    }

    public override double Worth(in Hit hit) => !IsWanted ? 0.5 : IsOpen ? 2 * GoalStep : 1.5;

    public override double WorthNextMove(in Hit hit, bool isHitNow) => !IsWanted ? 0 : isHitNow ? 2 * GoalStep : 1.5;

    public override bool GoesWithNextHit => IsOpen;

    public override void Hash(ref StateHash hash) => hash.Add(_wasJustOpened ? 2 : IsOpen ? 1 : 0);

    public override Figure MakeFigure() => new BirdCageFigure(this);
}
