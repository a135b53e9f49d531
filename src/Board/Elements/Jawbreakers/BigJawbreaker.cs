using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Jawbreakers;

/// <summary>Only blasts crack its three layers. It falls as one body, when both cells below it are free.</summary>
internal sealed class BigJawbreaker(Origin origin) : Element(origin)
{
    private static readonly Traits Heavy = new(Fall.AsBody, Hits.Direct) { IsSteppedOver = true };

    private static readonly ElementLook Ball = new("kitchen/bigjawbreaker")
    {
        HitSounds = ["bigJawBreakerDestroy", "bigJawBreakerLayerDown"],
    };

    public override Traits Traits => Heavy;

    public override ElementLook Look => Ball;

    public override void TakeHit(in Hit hit)
    {
        if (--Layers > 0)
            return;
        Level.Score.AddScore(3000);
        Count();
        Remove();
    }

    public override double Worth(in Hit hit) => IsWanted ? 2 * GoalStep : 1;

    public override Figure MakeFigure() => new RingsFigure(this);

    private sealed class RingsFigure(BigJawbreaker ball) : Figure(ball)
    {
        public override void OnHit(in Hit hit)
        {
            base.OnHit(hit);
            Stage.Play("big_jaw_breaker-?", Place, Element.Form.Layers - Layers);
        }

        public override void Draw(Brush brush)
        {
            brush.Part(Picture);
            for (var shell = 1; shell < Layers; shell++)
                brush.Part(Stage.Picture("kitchen/bigjawbreaker-shell-?", shell));
        }
    }
}
