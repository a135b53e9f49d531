using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>
/// Goes with two hits in one move or in two moves running; after a move without a hit it is well again.
/// </summary>
internal sealed class Spider : Element
{
    private const int Health = 2;

    private static readonly Traits Hanging =
        new(Fall.IsPassed, Hits.AnyGroup | (Hits.Direct & ~Hits.Hammer)) { CanBePushed = true, IsSteppedOver = true };

    private static readonly ElementLook Webbed = new("creatures/spider-body")
    {
        HitEffect = "spider_hit",
        HitSounds = ["spiderFall", "spiderHit"],
    };

    private int _age;

    public Spider(Origin origin)
        : base(origin) => Layers = Health;

    public override Traits Traits => Hanging;

    public override ElementLook Look => Webbed;

    // the hammer can't be aimed at it, but strikes it on the way to jelly
    public override bool Takes(in Hit hit) => hit.Source == HitSource.Hammer || base.Takes(hit);

    public override void TakeHit(in Hit hit)
    {
        if (--Layers == 0)
            Remove();
    }

    public override double Worth(in Hit hit) => Layers == 1 ? 4 * GoalStep : GoalStep;

    public override void Hash(ref StateHash hash) => hash.Add(_age);

    /// <returns>The moves for which it has been on the board.</returns>
    public int Age() => ++_age;

    public void ResetBugHealth()
    {
        if (Layers == Health || Level.Turn.Hit.Contains(this))
            return;
        Layers = Health;
        Do(SpiderDeed.Heals);
    }

    public void Do(SpiderDeed deed) => Act((int)deed);

    public override Figure MakeFigure() => new SpiderFigure(this);
}
