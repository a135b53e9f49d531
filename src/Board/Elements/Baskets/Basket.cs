using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Baskets;

/// <summary>Throws a gumball to the goal for each hit, and rests when that is met.</summary>
internal sealed class Basket(Origin origin) : Element(origin)
{
    private static readonly Traits AnyColour = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { ShieldsJelly = true };
    private static readonly Traits OneColour = AnyColour with { Hits = Hits.OwnColour | Hits.Direct };

    private static readonly ElementLook Plain = new(
        "blocks/gumball-basket-few", "blocks/gumball-basket-half", "blocks/gumball-basket-full")
    {
        HitEffect = "apple_release",
        HitSounds = ["Fruit_Basket_Bounce"],
        MostHeard = 3,
    };

    private static readonly ElementLook Coloured =
        Plain with { Pictures = [.. Plain.Pictures.Select(name => name + "-?")] };

    public override Traits Traits => HasColour ? OneColour : AnyColour;

    public override ElementLook Look => HasColour ? Coloured : Plain;

    private bool HasColour => Colour != PieceColour.None;

    public override bool Takes(in Hit hit) => base.Takes(hit) && IsWanted;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(HasColour ? (hit.IsDirect ? 500 : 350) : (hit.IsDirect ? 350 : 250));
        Collect();
    }

    public override bool IsWorthRocket(BlockManager cell) => IsWanted;

    public override Figure MakeFigure() => new BasketFigure(this);

    // all baskets empty together, as the order is filled
    private sealed class BasketFigure(Basket basket) : Figure(basket)
    {
        private const float HopTime = 0.3f;

        private readonly OrderManager? _order = basket.Level.Goals.OrderOf(BasketKind.Order);

        public override void OnCollected(GoalKind goal)
        {
            var colour =
                basket.HasColour ? (int)basket.Colour : basket.Level.Host.Effects.Next(1, (int)PieceColour.Pink);
            Stage.FlyToGoal(Stage.Picture("blocks/gumball-?", colour), Place + new Vector2(0, 0.25f), goal);
        }

        public override void Draw(Brush brush)
        {
            var thirds = _order is { Left: > 0 } order ? (3 * order.Left - 1) / order.TotalCount : 0;
            var hop = SinceHit < HopTime ? 0.1f * MathF.Sin(SinceHit / HopTime * MathF.PI) : 0;
            brush.Part(Stage.Picture(Look.Pictures[thirds], (int)basket.Colour), new(0, hop),
                alpha: _order is { Left: > 0 } ? 1 : 0.6f);
        }
    }
}
