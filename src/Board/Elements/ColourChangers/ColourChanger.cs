/*
 * Scores, counts and leaves with the first hit that its traits let through. Until then
 * ColourChangerCrew picks its colours and hands them over through Change, which also marks an act.
 * The figure times its spin by that act, and draws as usual once the spin is over.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourChangers;

/// <summary>
/// A spinning top that only a group of its colour takes from beside, and that has another one after each move.
/// </summary>
internal sealed class ColourChanger(Origin origin) : Element(origin)
{
    private static readonly Traits Spinning = new(Fall.Falls, Hits.OwnColour | Hits.Direct)
    {
        ShieldsJelly = true,
        TakesJelly = true,
        CanBeTraded = true,
        CanBeCovered = true,
    };

    private static readonly ElementLook Top = new("blocks/colour-changer-?")
    {
        Idle = Idle.Sway,
        ActSound = "colorChangerChange",
        LeaveEffect = "color_change_splash_?",
        LeaveSound = "colorChangerSplash",
    };

    public override Traits Traits => Spinning;

    public override ElementLook Look => Top;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 750 : 500);
        Count();
        Remove();
    }

    public void Change(PieceColour colour)
    {
        Colour = colour;
        Act();
    }

    public override Figure MakeFigure() => new TopFigure(this);

    // the blur of all colours clears to the new one
    private sealed class TopFigure(ColourChanger changer) : Figure(changer)
    {
        private const float SpinTime = 0.8f;

        public override void Draw(Brush brush)
        {
            // Runs from 0 at the act to 1 after 0.8 seconds.
            var share = SinceAct / SpinTime;
            if (share >= 1)
            {
                base.Draw(brush);
                return;
            }

            // The swing dies away as the share grows: up to 9 degrees at the start, 4.5 at half
            // time and none at the end, so the change to the plain drawing does not jerk.
            var turn = 9 * MathF.Sin(share * 25) * (1 - share);
            brush.Part(Picture, turn: turn);
            // The blur stays opaque up to a share of 0.6, about 0.48 seconds, and then fades out
            // by 1.
            brush.Part(Stage.Picture("blocks/colour-changer-spin"), turn: turn, alpha: Math.Min(1, 2.5f * (1 - share)));
        }
    }
}
