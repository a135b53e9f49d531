using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.PowerJars;

/// <summary>Jars with a power inside, which the level names or leaves to its odds.</summary>
internal sealed class PowerJarKind : ElementKind
{
    private const int ByOdds = -1;
    private const string RandomPlace = "randomPlace";

    private static readonly ElementSetting Powers =
        new("onBoardPowers", ByOdds.ToString(CultureInfo.InvariantCulture)) { IsLenient = true };

    public override IReadOnlyList<Form> Forms { get; } = [new("power-jar") { Piece = 63, Drop = 32 }];

    public override IReadOnlyList<ElementSetting> Settings => [Powers];

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("firefly_Shell_break", new(0.9, Sprays.Shards(12, Sprays.Ice, 4.2f), Sprays.Sparks(8, Sprays.Honey, 3)))];

    public override Element Make(Origin origin)
    {
        var (plan, chance) = (origin.Level.Document.Plan<Plan>(), origin.Level.Host.Rules);
        var own = origin.Take(plan?.Powers, ByOdds);
        var power = own == ByOdds ? Surprise.Draw(plan?.Surprises, chance) : Surprise.Check(own, chance);
        return new PowerJar(origin, power, plan is { RandomPlaceForPowerGenerator: true })
        {
            Colour = chance.Pick(origin.Level.Colours.ColorComb),
        };
    }

    public override object? Read(LevelReading reading)
    {
        var settings = reading.Settings;
        var plan = new Plan(
            reading.Each(this, Powers),
            WeightedList.Read(settings, "powerGeneratorPowerList", "powerGeneratorPowerProb"),
            settings.Has(RandomPlace) && settings.Flag(RandomPlace));
        return plan is ([], null, false) ? null : plan;
    }

    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn) =>
        base.Sketch(sketch, Surprise.WithNumbers(drawn));

    private sealed record Plan(int[] Powers, WeightedList? Surprises, bool RandomPlaceForPowerGenerator);
}
