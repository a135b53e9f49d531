using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.FruitTarts;

/// <summary>Wants its colour twice: under its cover it holds up its column, without it it falls.</summary>
internal sealed class FruitTart(Origin origin) : Element(origin)
{
    private static readonly Traits Covered =
        new(Fall.Stops, Hits.OwnColour | Hits.Direct) { ShieldsJelly = true, CanBeCovered = true };
    private static readonly Traits Uncovered = Covered with { Fall = Fall.Falls, CanBeTraded = true };

    private static readonly ElementLook Whole = new("kitchen/fruittart-?")
    {
        HitEffect = "tart_cover_break",
        HitSounds = ["cake_Collect", "jarBreak"],
        MostHeard = 2,
    };

    private static readonly ElementLook Taken = Whole with { HitEffect = "tart_splash_?" };

    public override Traits Traits => Layers > 1 ? Covered : Uncovered;

    public override ElementLook Look => Layers > 0 ? Whole : Taken;

    public override void TakeHit(in Hit hit)
    {
        if (--Layers > 0)
        {
            Level.Score.AddScore(hit.IsDirect ? 500 : 250);
            Level.Gravity.Touch(Cell);
            return;
        }

        Level.Score.AddScore(750);
        Collect();
        Remove();
    }

    public override double Worth(in Hit hit) => IsWanted ? 1.5 * GoalStep : 1;

    public override Figure MakeFigure() => new TartFigure(this);

    private sealed class TartFigure(FruitTart tart) : Figure(tart)
    {
        private const float CoveredSize = 0.84f;

        public override void Draw(Brush brush)
        {
            if (Layers < 2)
            {
                brush.Part(Picture, scale: float.Lerp(CoveredSize, 1, Math.Min(1, SinceHit * 5)));
                return;
            }

            brush.Part(Stage.Picture("kitchen/fruittart-back"));
            brush.Part(Picture, new(0, 0.04f), CoveredSize);
            brush.Part(Stage.Picture("kitchen/fruittart-cover"));
        }
    }
}
