using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Lets the full egg generators throw, until the board holds all worms that the order still needs.</summary>
internal sealed class EggGeneratorCrew : LoadedCrew<EggGenerator>
{
    private const int EggsOfOne = 2;
    private const double FlightTime = 0.75;

    public bool EggThrowingDone { get; private set; }

    /// <summary>The worms that the order needs beyond the worms and eggs on the board.</summary>
    public int Remaining => Level.Goals.Left(WormKind.Order)
        - Level.Elements.Count(WormKind.Of(1).Kind) - Level.Elements.Count(WormEggKind.Egg.Kind);

    public override void Hash(ref StateHash hash) => hash.Add(EggThrowingDone);

    protected override IEnumerator<Wait> Fire(List<EggGenerator> loaded)
    {
        // what others have thrown may still change the count and the cells
        if (Level.Throws.Land() is { } landings)
            yield return Wait.For(landings);
        var thrown = 0;
        foreach (var generator in loaded)
        {
            for (var nest = 0; nest < EggsOfOne && thrown < Remaining; nest++, thrown++)
            {
                if (Level.Targets.Draw(Targets.IsPlain) is not { } cell)
                    break;
                Level.Throws.Send(generator, Egg(cell));
            }

            generator.Empty();
        }

        if (thrown > 0)
            yield return Wait.Seconds(FlightTime + 0.5);
        if (Remaining > 0 || Level.Goals.OrderOf(WormKind.Order) is null)
            yield break;
        EggThrowingDone = true;
        Level.Elements.Of<EggGenerator>().ForEach(generator => generator.Empty());
    }

    private Action<BlockManager> Land => field ??= cell => Level.Changes.Put(cell, WormEggKind.Egg);

    private Throw Egg(BlockManager to) => new(to, FlightTime, Land)
    {
        Delay = 0.25,
        Picture = "creatures/egg-whole",
        Curve = Curves.SlerpTestEggGenCom,
        Suits = Targets.IsPlain,
        LandEffect = "egg_gen_land",
        LandSound = "eggJumpSmoke",
    };
}
