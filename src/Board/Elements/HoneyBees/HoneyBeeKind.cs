using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.HoneyJars;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.HoneyBees;

/// <summary>Bees of one colour. They count for nothing themselves, but bring honey jars.</summary>
internal sealed class HoneyBeeKind : ElementKind
{
    private const string Group = "HoneyBee";
    private const string Entry = "BeeCount";

    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("bee", piece: 220)];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("honey_jar_land", new(0.8, Sprays.Flash(1.7f, Sprays.Honey), Sprays.Sparks(7, Sprays.Honey, 2.4f))),
        .. Sprays.InColours("jar_break_?", hue => new(0.9, Sprays.Ring(2, hue), Sprays.Crumbs(9, hue, 3.6f))),
        .. Sprays.InColours("bee_blast_?", hue => new(
            1, Sprays.Flash(3, Sprays.Honey), Sprays.Ring(2.8f, hue), Sprays.Drops(12, Sprays.Honey, 4.4f))),
    ];

    public override Element Make(Origin origin) => new HoneyBee(origin, CountOf(origin.Level.Document, origin.Index));

    public override object? Read(LevelReading reading) =>
        reading.Settings.Has(Group)
            ? new Plan([.. reading.Settings.Group(Group).All(Entry).Select(BeeCount.Read)]) : null;

    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        if (drawn.All(bee => bee.Words.Count == 0))
            return;
        foreach (var bee in drawn)
            sketch.Add($"{Group}/{Entry}",
                $"{bee.Word(0, "5")}_{bee.Word(1, "3")}_{bee.Word(2, "5")}_{bee.Word(3, "-1")}");
    }

    public override void Begin(GamePlay level) => level.Elements.Begin(HoneyJarKind.Of(PieceColour.Blue).Kind);

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == HoneyJarKind.Order ? level.Placed(this).Sum(bee => CountOf(level, bee.Index).Jars) : 0;

    private static BeeCount CountOf(LevelDocument level, int? index) =>
        level.Plan<Plan>() is { } plan && index < plan.Bees.Length ? plan.Bees[index.Value] : BeeCount.Usual;

    private sealed record Plan(BeeCount[] Bees);
}
