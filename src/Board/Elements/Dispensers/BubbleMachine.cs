/*
 * Gives the bubble machine its look, points and figure, and ties it to BubbleMachineCrew. That
 * crew chooses the cells and lays the jelly; nothing here touches the board. The figure draws
 * either the empty machine or the dome with its moving parts.
 */
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Blows a bubble that becomes jelly where it lands.</summary>
internal sealed class BubbleMachine(Origin origin) : Dispenser(origin, origin.Level.Crew<BubbleMachineCrew>())
{
    private static readonly ElementLook Dome = new("kitchen/bubblemachine")
    {
        HitSounds = ["bubbling"],
        ActEffect = "bubble_gen_splash",
        ActSound = "machineOffSplash",
    };

    public override ElementLook Look => Dome;

    protected override int Points => 100;

    public override Figure MakeFigure() => new DomeFigure(this);

    private sealed class DomeFigure(BubbleMachine machine) : DispenserFigure(machine, "gum_bubble_generate", 1.3f)
    {
        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            Holder.Make(Gesture.Wobble);
        }

        public override void Draw(Brush brush)
        {
            // Returns early, so an empty machine shows neither wheel nor bubbles.
            if (IsEmpty)
            {
                brush.Part(Stage.Picture("kitchen/bubblemachine-empty"));
                return;
            }

            brush.Part(Picture);
            // The wheel turns steadily by time. As Throwing goes from 0 to 1, the cosine term adds
            // a full 360 degrees, starting and ending gently, so the wheel does not jump when the
            // throw is over.
            brush.Part(Stage.Picture("kitchen/bubblemachine-wheel"),
                turn: -90 * Time - 180 * (1 - MathF.Cos(Throwing * MathF.PI)));
            brush.Part(Stage.Picture("kitchen/bubblemachine-bubbles"), scale: 1 + 0.08f * MathF.Sin(Time * 3));
        }
    }
}
