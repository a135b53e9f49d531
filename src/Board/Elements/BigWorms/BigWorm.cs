using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.BigWorms;

/// <summary>Takes one hit a move. A cage takes them first, and mends in every move that leaves it alone.</summary>
internal sealed class BigWorm : BigObject
{
    public const int WholeCage = 4;

    private static readonly Traits Lying = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct) { HitOnce = HitOnce.AMove };
    private static readonly ElementLook Worm = new() { LeaveEffect = "big_worm_smoke", LeaveSound = "wormDeath" };

    public BigWorm(Origin origin, int health)
        : base(origin)
    {
        Layers = TotalWormHealth = health;
        Cage = Form.Variant;
        if (Cage > 0)
            Level.Crew<CageCrew>().Worms.Add(this);
    }

    public int TotalWormHealth { get; }

    public bool IsStrong => TotalWormHealth > 4;

    /// <summary>The hits that its cage still takes: one for each bar and one for the frame.</summary>
    public int Cage { get; private set; }

    public override Traits Traits => Lying;

    public override ElementLook Look => Worm;

    public override void TakeHit(in Hit hit)
    {
        if (Cage > 0)
        {
            Cage--;
            Level.Score.AddScore(200);
        }
        else if (LoseLayer(this))
        {
            Level.Score.AddScore(IsStrong ? 5000 : 3000);
            Count();
        }
        else
        {
            Level.Score.AddScore(500);
        }
    }

    // a cage that is begun must be kept at
    public override double Worth(in Hit hit) =>
        base.Worth(hit) * (Cage is > 0 and < WholeCage ? 1 + (WholeCage - Cage) * 0.7 : 1);

    public void MendCage()
    {
        if (Cage is 0 or WholeCage || Level.Turn.Hit.Contains(this))
            return;
        Cage++;
        Act();
    }

    public override IEnumerator<Wait> Leave() => Vanish(0.35);

    public override void Hash(ref StateHash hash) => hash.Add(Cage);

    public override Figure MakeFigure() => new BigWormFigure(this);
}
