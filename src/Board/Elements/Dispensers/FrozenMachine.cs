using System.Numerics;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Throws a fruit around which the ice closes where it lands.</summary>
internal sealed class FrozenMachine(Origin origin) : Dispenser(origin, origin.Level.Crew<FrozenMachineCrew>())
{
    private static readonly ElementLook Chest = new("kitchen/frozenmachine")
    {
        HitSounds = ["bubbling"],
        ActEffect = "ice_machine_splash",
        ActSound = "machineOffSplash",
    };

    public override ElementLook Look => Chest;

    protected override int Points => 200;

    public override Figure MakeFigure() => new ChestFigure(this);

    private sealed class ChestFigure(FrozenMachine machine) : DispenserFigure(machine, "ice_machine_throw", 0.45f)
    {
        // one that has run out stands still
        public override void Draw(Brush brush)
        {
            var time = IsEmpty ? 0 : Time;
            var hum = new Vector2(0.005f * MathF.Sin(time * 40), 0);
            var jump = 0.16f * MathF.Sin(Throwing * MathF.PI);
            brush.Part(Picture, hum);
            brush.Part(Stage.Picture("kitchen/frozenmachine-flake"), hum, turn: -60 * time);
            brush.Part(Stage.Picture("kitchen/frozenmachine-lid"), hum + new Vector2(0, jump));
        }
    }
}
