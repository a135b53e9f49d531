using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourRockets;

/// <summary>
/// Each hit burns its fuse down. After the last one it paints the line before it in its colour, and begins anew.
/// </summary>
internal sealed class ColourRocket(Origin origin, int total, Direction way) : Machine(origin)
{
    private static readonly ElementLook[] Looks =
        [Pointing("up"), Pointing("right"), Pointing("down"), Pointing("left")];

    private int _burnt;

    public Direction Way => way;

    public bool IsReady { get; private set; }

    public override Traits Traits => Uncoverable;

    public override ElementLook Look => Looks[(int)way];

    public override int? Number => total - _burnt;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 500 : 250);
        if (Number > 1)
        {
            _burnt++;
            return;
        }

        IsReady = true;
        Level.Crew<ColourRocketCrew>().Load(this);
    }

    public override double Worth(in Hit hit) =>
        (Level.Goals.OrderOf(Colour) is { IsMet: false } ? 6.0 : 3.0) / Math.Min(total, 4);

    /// <summary>Takes off, and a new one with a whole fuse stands in its place.</summary>
    public void Launch()
    {
        Level.Score.AddScore(1000);
        (_burnt, IsReady) = (0, false);
        Act();
    }

    public override void Hash(ref StateHash hash) => hash.Add(IsReady ? -1 : _burnt);

    public override Figure MakeFigure() => new ColourRocketFigure(this);

    private static ElementLook Pointing(string way) => new($"blocks/colour-rocket-{way}-?")
    {
        HitEffect = "color_rocket_fuse",
        HitSounds = ["minePieceCut"],
        ActEffect = "color_rocket_ignition_?",
        ActSound = "rocketColorChange",
    };
}
