using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.TinMachines;

/// <summary>One hit makes it angry; after the second it turns two plain pieces into tins and calms down.</summary>
internal sealed class TinMachine(Origin origin) : Machine(origin)
{
    private static readonly ElementLook Worm = new("kitchen/tinmachine-worm") { HitEffect = "worm_death_smoke-pink" };

    public bool IsAngry { get; private set; }

    public override ElementLook Look => Worm;

    public override void TakeHit(in Hit hit)
    {
        IsAngry = !IsAngry;
        if (!IsAngry)
            Level.Crew<TinMachineCrew>().Load(this);
    }

    // more tins than the order needs are only in the way
    public override double Worth(in Hit hit) =>
        Level.Goals.Left(LicoriceTinKind.Order) <= Level.Elements.Count(LicoriceTinKind.Open.Kind) ? 0
        : IsAngry ? GoalStep : GoalStep - 1;

    public override bool IsWorthRocket(BlockManager cell) => Level.Goals.Wants(LicoriceTinKind.Order);

    public void Shoot()
    {
        Level.Score.AddScore(200);
        Act();
        foreach (var cell in Level.Targets.Draw(Targets.IsPlain, 2))
        {
            Level.Throws.Send(this, new Throw(cell, 1.3, to => Level.Changes.Put(to, LicoriceTinKind.Open))
            {
                Delay = 0.5,
                Picture = "kitchen/tinmachine-shot",
                Curve = Curves.SlerpTestPinkWormCommon,
                LandEffect = "pink_worm_shoot_land",
                LandSound = "PinkWormMakeHurdle",
                Suits = Targets.IsPlain,
            });
        }
    }

    public override void Hash(ref StateHash hash) => hash.Add(IsAngry);

    public override Figure MakeFigure() => new TinMachineFigure(this);
}
