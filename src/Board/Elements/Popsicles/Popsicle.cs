using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Popsicles;

/// <summary>Frozen in ice that takes as many hits as its number says. Then it flies to its goal.</summary>
internal sealed class Popsicle : BigObject
{
    private const int MostCracks = 5;

    private static readonly Traits Frozen = new(Fall.IsPassed, Hits.AnyGroup | Hits.Direct);
    private static readonly ElementLook Ice = new() { HitEffect = "popcicle-boder", HitSounds = ["Ice_shaking"] };

    private readonly int _fullHealth;

    public Popsicle(Origin origin, int health)
        : base(origin) => Layers = _fullHealth = health;

    public override Traits Traits => Frozen;

    public override ElementLook Look => Ice;

    /// <summary>One with the first hit, and all five before the last.</summary>
    public int Cracks => Layers == _fullHealth || Layers == 0 ? 0
        : MostCracks + 1 - Math.Max(1, (int)((long)Layers * MostCracks / (_fullHealth - 1)));

    public override void TakeHit(in Hit hit) => Level.Score.AddScore(LoseLayer(this) ? 5000 : 500);

    public override IEnumerator<Wait> Leave()
    {
        Collect();
        return Vanish(0.5);
    }

    public override Figure MakeFigure() => new PopsicleFigure(this);
}
