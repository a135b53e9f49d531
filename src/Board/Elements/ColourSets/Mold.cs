using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>A tray whose sweets fly to the goal one by one. It breaks when it is empty.</summary>
internal sealed class Mold(Origin origin, PieceColour[] colours) : ColourSet(origin, colours)
{
    private static readonly ElementLook Tray = new("blocks/mold")
    {
        ActSound = "gumballMachineOpen",
        LeaveEffect = "gumball_machine_blast",
        LeaveSound = "gumballMachineBlast",
        MostHeard = 2,
    };

    public override ElementLook Look => Tray;

    public override Figure MakeFigure() => new MoldFigure(this);

    protected override void Took(in Hit hit)
    {
        Level.Score.AddScore(Layers > 0 ? 500 : 500 + 5000);
        Collect();
    }

    private sealed class MoldFigure(Mold mold) : Figure(mold)
    {
        private const string Sweet = "blocks/mold-sweet-?";

        private readonly PieceColour[] _seen = [.. mold.Slots];
        private (int Slot, int Colour) _taken;

        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            _taken = (deed, (int)_seen[deed]);
            _seen[deed] = PieceColour.None;
            Stage.Play("gumball_release_?", Place + Hollow(deed), _taken.Colour);
        }

        public override void OnCollected(GoalKind goal) =>
            Stage.FlyToGoal(Stage.Picture(Sweet, _taken.Colour), Place + Hollow(_taken.Slot), goal);

        // now and then the sweets swell one after the other
        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            for (var slot = 0; slot < _seen.Length; slot++)
            {
                var swell = Math.Max(0, 1 - MathF.Abs(Time % 4 * 6 - slot - 1));
                if (_seen[slot] != PieceColour.None)
                    brush.Part(Stage.Picture(Sweet, (int)_seen[slot]), Hollow(slot), 0.33f + 0.04f * swell);
            }
        }

        private static Vector2 Hollow(int slot) => new((slot % 3 - 1) * 0.305f, slot < 3 ? 0.203f : -0.148f);
    }
}
