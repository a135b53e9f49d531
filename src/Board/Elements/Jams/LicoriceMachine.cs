using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Jams;

/// <summary>Loses one of its three wheels with each hit. In a move without a hit it throws jam.</summary>
internal sealed class LicoriceMachine(Origin origin) : LayeredCover(origin)
{
    private static readonly Traits Built = new(Fall.Stops, Hits.AnyGroup | Hits.Direct) { IsSteppedOver = true };

    private static readonly ElementLook Box = new("blocks/licorice-machine")
    {
        HitEffect = "licorise_machine_fan_break",
        HitSounds = ["licorisemachineBoxBreak", "licorisemachineFanBreak"],
        LeaveEffect = "licorise_machine_break",
    };

    public override Traits Traits => Built;

    public override ElementLook Look => Box;

    public override double Worth(in Hit hit) => (IsWanted ? GoalStep : 1) + 3.0 / Layers;

    public override Figure MakeFigure() => new MachineFigure(this);

    protected override void Broke(in Hit hit)
    {
        Level.Score.AddScore(Layers > 0 ? 300 : 2000);
        if (Layers == 0)
            Count();
    }

    private sealed class MachineFigure(LicoriceMachine machine) : Figure(machine)
    {
        public override void OnThrew(Throw thrown)
        {
            base.OnThrew(thrown);
            Holder.Make(Gesture.Land);
            Stage.Hear("licorisemachineThrow");
        }

        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            for (var wheel = 1; wheel <= Layers; wheel++)
                brush.Part(Stage.Picture("blocks/licorice-machine-wheel-?", wheel),
                    turn: Time * (wheel == 2 ? 180 : -180));
        }
    }
}
