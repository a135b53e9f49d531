using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Elements.HoneyJars;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.HoneyBees;

/// <summary>Counts its hits down, then flies out and turns plain pieces into honey jars of its colour.</summary>
internal sealed class HoneyBee(Origin origin, BeeCount plan) : Machine(origin)
{
    /// <summary>Seconds from its leaving until its combs set out.</summary>
    public const double RiseTime = 0.7;

    /// <summary>Seconds from its leaving until the jars stand.</summary>
    public const double WholeTime = 1.5;

    private static readonly ElementLook Bee = new("creatures/bee-?")
    {
        NumberAt = new(0.29f, -0.32f),
        HitSounds = ["bee_jar_count_decrease"],
        LeaveEffect = "jar_break_?",
        LeaveSound = "bee_jar_break",
    };

    private static readonly Curve Upright = Curves.SlerpTest_GP_Rainbow with { Turn = null };

    private int _hitsLeft = plan.Hits;

    public override Traits Traits => Uncoverable;

    public override ElementLook Look => Bee;

    public override int? Number => _hitsLeft;

    public override int BonusPoints => 300;

    public override void TakeHit(in Hit hit)
    {
        Level.Score.AddScore(300);
        if (_hitsLeft > 1)
            _hitsLeft--;
        else
            Level.Crew<HoneyBeeCrew>().Load(this);
    }

    public override double Worth(in Hit hit) =>
        Level.Goals.Left(HoneyJarKind.Order) > Level.Elements.Count(HoneyJarKind.Of(Colour).Kind)
            ? GoalStep + 4.0 / _hitsLeft : 1;

    /// <summary>False when it finds no plain piece and stays.</summary>
    public bool FlyOut()
    {
        var jars = 0;
        for (; jars < plan.Jars && Target(plan.ColumnOf(jars)) is { } cell; jars++)
        {
            var count = plan.CountOf(jars);
            void Land(BlockManager to) => Level.Changes.Put(to, HoneyJarKind.Of(Colour), count);
            Level.Throws.Send(this, new Throw(cell, WholeTime - RiseTime, Land)
            {
                Delay = RiseTime,
                Picture = "blocks/honey-jar-?",
                Curve = Upright,
                LandEffect = "honey_jar_land",
                LandSound = "making_honeycomb",
                Suits = Targets.IsPlain,
            });
        }

        if (jars > 0)
            Remove();
        return jars > 0;
    }

    public override void Hash(ref StateHash hash) => hash.Add(_hitsLeft);

    public override Figure MakeFigure() => new HoneyBeeFigure(this);

    private BlockManager? Target(int column) =>
        (column >= 0 ? TargetIn(column) : null) ?? Level.Targets.Draw(Targets.IsPlain);

    private BlockManager? TargetIn(int column) =>
        Level.Targets.Draw(cell => cell.Column == column && Targets.IsPlain(cell));
}
