using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.CandyBags;

/// <summary>Takes three hits of its colour, and sinks by one cell after each move.</summary>
internal sealed class CandyBag : Element
{
    private static readonly Traits Sinking = new(Fall.IsPassed, Hits.OwnColour | Hits.Direct)
    {
        ShieldsJelly = true,
        CanBePushed = true,
        CanBeCovered = true,
    };

    private static readonly ElementLook Paper =
        new("blocks/candy-bag-torn-?", "blocks/candy-bag-open-?", "blocks/candy-bag-whole-?")
        {
            HitEffect = "candy_bag-top-?",
            HitSounds = ["candyBagLayerBreak2", "candyBagLayerBreak2", "candyBagLayerBreak1"],
            ActSound = "candyBagStepDown",
            FlightSound = "Last_Grapse_free_sound",
        };

    public CandyBag(Origin origin)
        : base(origin)
    {
        Layers -= (origin.Count ?? 1) - 1;
        IsNew = origin.IsDropped;
    }

    /// <summary>It has dropped in since the bags last sank, and sits out one step.</summary>
    public bool IsNew { get; set; }

    /// <summary>The count with which it drops in as it is: 1 when whole, one more for each hit.</summary>
    public int Wear => Form.Layers - Layers + 1;

    public override Traits Traits => Sinking;

    public override ElementLook Look => Paper;

    public override void TakeHit(in Hit hit)
    {
        if (--Layers > 0)
        {
            Level.Score.AddScore(hit.IsDirect ? 750 : 500);
            return;
        }

        Level.Score.AddScore(3000);
        Collect();
        Remove();
    }

    public override double Worth(in Hit hit) => IsWanted ? GoalStep + 3.0 / Layers : 1;

    public override void Hash(ref StateHash hash) => hash.Add(IsNew);

    public void StepTo(BlockManager target, double seconds)
    {
        Level.Changes.Trade(Cell, target, seconds);
        Act();
    }

    public override Figure MakeFigure() => new BagFigure(this);

    private sealed class BagFigure(CandyBag bag) : Figure(bag)
    {
        private const float SinkTime = 0.5f;

        private double _flashes = bag.IsNew ? bag.Level.Host.Clock.Game + 0.5 : double.MaxValue;
        private double _left = double.MaxValue;

        public override float OnLeft()
        {
            if (Layers == 0)
                return 0;
            Stage.Hear("candyBagStepDown");
            _left = Now;
            return SinkTime;
        }

        public override void Draw(Brush brush)
        {
            if (Now >= _flashes)
            {
                _flashes = double.MaxValue;
                Show("candy_bag_flash", null);
            }

            var sunk = (float)Math.Clamp((Now - _left) / SinkTime, 0, 1);
            var nod = SinceAct < 0.6f ? 12 * MathF.Sin(SinceAct * 21) * (1 - SinceAct / 0.6f)
                : 1.5f * MathF.Sin(Time * 2);
            brush.Part(Picture, default, 1 - sunk * sunk, nod);
        }
    }
}
