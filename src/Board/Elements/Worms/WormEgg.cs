using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Falls like a piece. A hit hatches a worm in its place.</summary>
internal sealed class WormEgg(Origin origin) : Element(origin)
{
    private const int LastUsualWorm = 4;

    private static readonly Traits Lying = new(Fall.Falls, Hits.AnyGroup | Hits.Direct)
    {
        ShieldsJelly = true,
        CanBeTraded = true,
        CanBeCovered = true,
        TakesJelly = true,
    };

    private static readonly ElementLook Speckled =
        new("creatures/egg-whole") { LeaveEffect = "egg_break-worm", LeaveSound = "wormEggBreak" };

    private readonly int? _index = origin.Index;

    public override Traits Traits => Lying;

    public override ElementLook Look => Speckled;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(hit.IsDirect ? 350 : 250);
        Level.Changes.Put(Cell, WormKind.Of(Inside()));
    }

    public override double Worth(in Hit hit) => IsWanted ? 2.5 : 0.5;

    public override bool GoesWithNextHit => false;

    public override Figure MakeFigure() => new EggFigure(this);

    private int Inside()
    {
        var (plan, chance) = (Level.Document.Plan<WormEggPlan>(), Level.Host.Rules);
        if (_index is { } index && plan?.Inside[index] is >= 1 and <= LastUsualWorm and var named)
            return named;
        return (_index is null ? plan?.FromTop : plan?.OnBoard)?.Pick(chance) ?? chance.Next(1, LastUsualWorm + 1);
    }

    private sealed class EggFigure(WormEgg egg) : Figure(egg)
    {
        private const float CrackTime = 0.3f;
        private const float OpenTime = 0.35f;

        private double _left = double.MaxValue;

        public override float OnLeft()
        {
            base.OnLeft();
            _left = Now;
            return CrackTime + OpenTime;
        }

        public override void Draw(Brush brush)
        {
            var since = Now - _left;
            var open = (float)Math.Clamp((since - CrackTime) / OpenTime, 0, 1);
            if (since < 0)
            {
                brush.Part(Picture, turn: Time % 3.5f < 0.7f ? 4 * MathF.Sin(Time % 3.5f / 0.35f * MathF.Tau) : 0);
            }
            else if (open == 0)
            {
                brush.Part(Stage.Picture("creatures/egg-cracked"), turn: 7 * MathF.Sin(Time * 50));
            }
            else
            {
                brush.Part(Stage.Picture("creatures/egg-top"), new(0.2f * open, 0.7f * open), turn: -50 * open,
                    alpha: 1 - open);
                brush.Part(Stage.Picture("creatures/egg-bottom"), alpha: 1 - open);
            }

            brush.Part(Stage.Picture("creatures/egg-nest"), alpha: 1 - open);
        }
    }
}
