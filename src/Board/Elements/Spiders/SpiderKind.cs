using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Spiders;

/// <summary>Spiders, when they jump and come from outside, and bugs, which stay where they are put.</summary>
internal sealed class SpiderKind : ElementKind
{
    public static readonly Form Jumper = new("spider") { Piece = 200 };
    public static readonly Form Bug = new("bug");

    private const string Interval = "spiderBugMove";
    private const string ToCome = "topSpiderCounter";
    private const string EntryInterval = "topSpiderInterval";
    private const string Patience = "topSpiderAddMove";

    public override IReadOnlyList<Form> Forms { get; } = [Jumper, Bug];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("spider_hit", new(0.7, Sprays.Sparks(7, Sprays.Honey, 2.4f))),
        ("bug_spider_net", new(0.7, Sprays.Sparks(5, Sprays.Honey, 2.8f) with { Size = (0.4f, 0.7f) })),
        ("bug_net_destroy", new(0.8, Sprays.Dust("#F4EEFF"), Sprays.Crumbs(8, Colour.Hex("#F4EEFF"), 2.8f))),
    ];

    public override Element Make(Origin origin) => new Spider(origin);

    public override object? Read(LevelReading reading)
    {
        var settings = reading.Settings;
        var plan = new SpiderPlan(
            settings.WholeOrNone(Interval) ?? 0, WeightedList.Read(settings, "spiderSurprise", "spiderSurpriseProb"),
            settings.WholeOrNone(ToCome) ?? 0, settings.WholeOrNone(EntryInterval) ?? 1,
                settings.WholeOrNone(Patience) ?? 0);
        return plan.ToCome > 0 || reading.Placed(this).Any() ? plan : null;
    }

    public override bool SketchEntry(SketchWriter sketch, SketchEntry entry)
    {
        sketch.Set(ToCome, entry.Count);
        sketch.Set(EntryInterval, entry.Intervals);
        sketch.Set(Patience, entry.Patience);
        return entry.Form == Jumper;
    }

    public override void Begin(GamePlay level) => level.Crew<SpiderCrew>();
}
