using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Jawbreakers;

/// <summary>
/// Too hard for any group: only what strikes its own cell breaks it. One in a shell trembles before it gives way.
/// </summary>
internal sealed class Jawbreaker(Origin origin) : Element(origin)
{
    private const double TrembleTime = 0.4;

    private static readonly Traits Hard = new(Fall.Falls, Hits.Direct)
    {
        ShieldsJelly = true,
        CanBeTraded = true,
        CanBeCovered = true,
        IsSteppedOver = true,
    };

    private static readonly ElementLook Ball = new("kitchen/jawbreaker")
    {
        ActEffect = "purple_jaw_breakerII-1",
        ActSound = "jawbreaker_power_breaker",
        LeaveEffect = "power_break_object",
        LeaveSound = "jawbreaker_power_breaker",
    };

    public override Traits Traits => Hard;

    public override ElementLook Look => Ball;

    public override void TakeHit(in Hit hit)
    {
        if (Form.Layers == 1)
            Break(1200);
        else
            Level.Destruction.Begin(Tremble());
    }

    public override double Worth(in Hit hit) => IsWanted ? 2 * GoalStep : 1.5;

    public override Figure MakeFigure() => new BallFigure(this);

    private IEnumerator<Wait> Tremble()
    {
        yield return Wait.Seconds(TrembleTime);
        if (!IsGone)
            Break(Layers > 1 ? 1000 : 1500);
    }

    private void Break(int points)
    {
        Level.Score.AddScore(points);
        if (--Layers > 0)
        {
            Act();
            return;
        }

        Collect();
        Remove();
    }

    private sealed class BallFigure(Jawbreaker ball) : Figure(ball)
    {
        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            if (Layers > 1)
                brush.Part(Stage.Picture("kitchen/jawbreaker-shell"));
        }
    }
}
