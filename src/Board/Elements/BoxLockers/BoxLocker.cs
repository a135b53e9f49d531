using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.BoxLockers;

/// <summary>Opens with two hits of any colour, then gives a jelly to each group of the jellies' colour.</summary>
internal sealed class BoxLocker : BigObject
{
    public const int Jellies = 3;

    private static readonly Traits Shut = new(Fall.Stops, Hits.AnyGroup | Hits.Direct);
    private static readonly Traits Open = Shut with { Hits = Hits.OwnColour | Hits.Direct };

    private static readonly ElementLook Box = new()
    {
        HitSounds = ["bigFridge_Collect", "bigFridge_Collect", "bigFridge_Collect", "bigFridge_Open"],
        ActSound = "bigFridge_Close",
        LeaveEffect = "box_locker_break",
    };

    public BoxLocker(Origin origin, PieceColour colour)
        : base(origin) => Colour = OrDrawn(colour);

    public override Traits Traits => Layers > Jellies ? Shut : Open;

    public override ElementLook Look => Box;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(LoseLayer(this) ? hit.IsDirect ? 750 : 500 : hit.IsDirect ? 300 : 200);
        if (Layers < Jellies)
            Collect();
    }

    public override IEnumerator<Wait> Leave()
    {
        Act();
        yield return Wait.Seconds(1);
        Remove();
    }

    public override Figure MakeFigure() => new BoxLockerFigure(this);
}
