/*
 * Describes counters to the board: their form, setting, effects and how they are made. Read turns
 * the level's settings into a CounterPlan, which each Counter asks for its count and CounterCrew
 * for its lines. Begin makes the crew, without which no counter would tick.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Counters;

/// <summary>Counters, their counts and the lines along which they run over.</summary>
internal sealed class CounterKind : ElementKind
{
    private static readonly ElementSetting Moves = new("CounterObject", "5");
    private static readonly Colour Dough = Colour.Hex("#FFE9BE");

    public override IReadOnlyList<Form> Forms { get; } =
        [new("counter") { Piece = 20, Drop = 2, DropsWithCount = true }];

    public override IReadOnlyList<ElementSetting> Settings { get; } = [Moves];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("count&blast_disable", new(0.9, Sprays.Dust("#FFF6E6"), Sprays.Crumbs(9, Colour.Hex("#7FB8F0"), 3.4f))),
        ("count&blast-layer_blast", new(
            1, Sprays.Ring(3, Dough), Sprays.Puffs(8, 2.4f, Dough.WithAlpha(0.7f)), Sprays.Drops(12, Dough, 4.4f))),
        ("count&blast-layer_1", new(0.9, Sprays.Dust("#FFF6E6"), Sprays.Crumbs(9, Dough, 3.2f))),
    ];

    public override Element Make(Origin origin) => new Counter(origin);

    /// <summary>
    /// With no counts and no weighted lines the result is null rather than an empty plan. Those who
    /// ask for the plan must therefore allow for null, as Counter and CounterCrew do with their own
    /// defaults.
    /// </summary>
    public override object? Read(LevelReading reading) =>
        new CounterPlan(
            reading.Each(this, Moves), WeightedList.Read(reading.Settings, "dirForMegaBlast", "dirForMegaBlastProb"))
            is var plan and not ([], null) ? plan : null;

    public override void Begin(GamePlay level) => level.Crew<CounterCrew>();
}
