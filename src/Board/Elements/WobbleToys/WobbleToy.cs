using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.WobbleToys;

/// <summary>Keeps its cell while pieces fall past it, until a group of its colour or a blast knocks it off.</summary>
internal sealed class WobbleToy(Origin origin) : Element(origin)
{
    private static readonly Traits Standing = new(Fall.IsPassed, Hits.OwnColour | Hits.Direct)
    {
        ShieldsJelly = true,
        TakesJelly = true,
        CanBeCovered = true,
    };

    private static readonly ElementLook Toy = new("blocks/wobble-toy-?")
    {
        LeaveEffect = "wobble_toy_Blast_?",
        LeaveSound = "Wobble_Toy_Color_Box_Break",
        MostHeard = 2,
    };

    public override Traits Traits => Standing;

    public override ElementLook Look => Toy;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 1000 : 750);
        Collect();
        Remove();
    }

    public override double Worth(in Hit hit) => IsWanted ? 2 * GoalStep : 1;

    public override Figure MakeFigure() => new ToyFigure(this);

    private sealed class ToyFigure(WobbleToy toy) : Figure(toy)
    {
        private const float RockTime = 0.9f;

        private double _stirred = -RockTime;

        public override void OnStirred() => _stirred = Now;

        public override void Draw(Brush brush)
        {
            var turn = Rock(Time % 4.3f, 8) + Rock((float)(Now - _stirred), 16);
            brush.Part(Picture, turn: turn);
            if (Time % 3.7f < 0.12f)
                brush.Part(Stage.Picture("blocks/wobble-toy-blink"), turn: turn);
        }

        private static float Rock(float age, float degrees) =>
            age / RockTime is < 1 and var share ? degrees * MathF.Sin(share * 2.5f * MathF.Tau) * (1 - share) : 0;
    }
}
