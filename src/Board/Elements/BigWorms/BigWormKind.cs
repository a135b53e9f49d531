using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.BigWorms;

/// <summary>Big worms. In a level that has cages, every one sits in a cage, shut or without its bars.</summary>
internal sealed class BigWormKind() : BigObjectKind("RingBlock")
{
    private const string Health = "RingBlockHealth";
    private const string IsOpen = "ringggIsOpen";

    // the variant is the strength of the cage
    private static readonly Form Free = new("big-worm") { Shape = Footprint.Box(2, 2) };
    private static readonly Form InOpenCage = new("big-worm open-cage") { Shape = Free.Shape, Variant = 1 };
    private static readonly Form Caged = new("big-worm caged") { Shape = Free.Shape, Variant = BigWorm.WholeCage };

    public override IReadOnlyList<Form> Forms { get; } = [Free, InOpenCage, Caged];

    public override GoalKind Goal { get; } = GoalKind.Order(32, "big-worms", "icons/order-big-worm", "FruitBigWorms");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("big_worm_hit", new(0.8, Sprays.Flash(2.6f, Sprays.Honey), Sprays.Sparks(9, Sprays.Honey, 3.6f))),
        ("worm-mouth-splash", new(0.9, Sprays.Drops(9, Colour.Hex("#8FF0DC"), 3.6f))),
        ("worm-headphone-break", new(0.9, Sprays.Crumbs(12, Colour.Hex("#E0793F"), 4.2f))),
        ("big_worm_bar", new(0.9, Sprays.Crumbs(8, Colour.Hex("#FFC93C"), 4), Sprays.Sparks(5, Colour.White, 3))),
        ("big_worm_cage", Sprays.Shatter(2, Colour.Hex("#FFC93C"))),
        ("big_worm_smoke", new(
            1.1, Sprays.Puffs(12, 3.4f, Colour.Hex("#FFE6F2")), Sprays.Sparks(10, Sprays.Honey, 4.5f))),
    ];

    public override IEnumerable<string> IdleSounds => BigWormFigure.IdleSounds;

    public override Element Make(Origin origin) =>
        new BigWorm(origin, origin.Take(origin.Level.Document.Plan<Plan>()?.Health, 1));

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        var cages = reading.Settings.Has(IsOpen) ? Texts(reading, IsOpen) : null;
        foreach (var (i, anchor) in anchors.Index())
            reading.Place(cages is null ? Free : cages[i] == "1" ? InOpenCage : Caged, anchor, Ground.Replaced);
        return new Plan(Counts(reading, Health));
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        sketch.List(Health, drawn.Select(one => one.Word(0, "4")));
        if (drawn.Any(one => one.Form != Free))
            sketch.List(IsOpen, drawn.Select(one => one.Form == Caged ? 0 : 1));
    }

    private sealed record Plan(int[] Health);
}
