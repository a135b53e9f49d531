using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>
/// Opens and shuts with every move. Only the tools of the panel do anything to a shut one: they open it.
/// </summary>
internal sealed class Oven(Origin origin) : Door(origin)
{
    private static readonly Traits Open =
        new(Fall.Falls, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true, CanBePushed = true, CanBeCovered = true };

    private static readonly Traits Shut = Open with { Hits = Hits.Hammer | Hits.PanelRocket };

    private static readonly ElementLook Enamel = new("kitchen/oven")
    {
        LeaveEffect = "oven_break",
        LeaveSound = "Oven_Break",
        FlightPicture = "kitchen/oven-cake",
        FlightSound = "Fruit_Basket_Bounce",
    };

    public override Traits Traits => IsOpen ? Open : Shut;

    public override ElementLook Look => Enamel;

    public override void TakeHit(in Hit hit)
    {
        if (!IsOpen)
        {
            Swing();
            return;
        }

        Level.Score.AddScore(hit.IsDirect ? 300 : 200);
        Collect();
        Remove();
    }

    public override void TakeTurn() => Swing();

    public override double Worth(in Hit hit) => IsWanted ? GoalStep + 1 : 1;

    public override double WorthNextMove(in Hit hit, bool isHitNow) => IsOpen ? 0 : Worth(hit);

    public override Figure MakeFigure() => new OvenFigure(this);

    private sealed class OvenFigure(Oven oven) : Figure(oven)
    {
        private const float SwingTime = 0.24f;
        private const float Level = 0.6f;

        private bool _isOpen = oven.IsOpen;

        public override void OnActed(int deed)
        {
            base.OnActed(deed);
            _isOpen = !_isOpen;
            Stage.Hear(_isOpen ? "Oven_Door_Open" : "Oven_Door_Close");
        }

        // the door is seen edge on when it is level
        public override void Draw(Brush brush)
        {
            var share = Math.Min(1, SinceAct / SwingTime);
            var open = _isOpen ? share : 1 - share;
            brush.Part(Picture);
            if (open > 0)
                brush.Part(Stage.Picture("kitchen/oven-cake"), scale: 1 + 0.03f * MathF.Sin(Time * 5));
            if (open < Level)
                brush.Stretched(Stage.Picture("kitchen/oven-door"), new(1, 1 - open / Level));
            else
                brush.Stretched(Stage.Picture("kitchen/oven-door-open"), new(1, (open - Level) / (1 - Level)));
        }
    }
}
