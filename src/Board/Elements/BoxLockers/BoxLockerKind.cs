using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.BoxLockers;

/// <summary>
/// Box lockers with three jellies, which their order counts. A level may show them all as bowls of snow.
/// </summary>
internal sealed class BoxLockerKind() : BigObjectKind("BoxLockerObjBlock")
{
    public static readonly Form SnowBowl = new("snow-bowl") { Shape = Footprint.Box(2, 2), Layers = 5 };

    private const string Colours = "BoxCanyColor";
    private const string IsSnowBowl = "IsSnowBowl";

    private static readonly Form Locker = new("box-locker") { Shape = SnowBowl.Shape, Layers = SnowBowl.Layers };

    public override IReadOnlyList<Form> Forms { get; } = [Locker, SnowBowl];

    public override GoalKind Goal { get; } = GoalKind.Order(43, "moulds", "icons/order-jelly-mould");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("box_locker_open", new(
            0.9, Sprays.Puffs(7, 2.4f, Colour.Hex("#EAF8FF")), Sprays.Sparks(7, Colour.White, 3.2f))),
        ("box_locker_break", Sprays.Shatter(2, Colour.Hex("#CFF5EE"))),
    ];

    public override Element Make(Origin origin) =>
        new BoxLocker(origin, origin.Level.Document.Plan<Plan>()!.Colours[origin.Index!.Value]);

    public override int Items(Form form) => BoxLocker.Jellies;

    public override string? IconIn(LevelDocument level) =>
        level.Placed(this).Any(placed => placed.Form == SnowBowl) ? "icons/order-snow-bowl" : null;

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        var form = LevelSettings.Lenient(reading.Settings.Text(IsSnowBowl)) == 1 ? SnowBowl : Locker;
        foreach (var anchor in anchors)
            reading.Place(form, anchor, Ground.Kept);
        return new Plan([.. Numbers(reading, Colours).Select(number => ColourOf(Colours, number))]);
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        sketch.List(Colours, drawn.Select(one => one.Word(0, "0")));
        sketch.Set(IsSnowBowl, drawn.Any(one => one.Form == SnowBowl) ? 1 : 0);
    }

    protected override IEnumerable<PieceColour> WantedColours(LevelDocument level) => level.Plan<Plan>()?.Colours ?? [];

    private sealed record Plan(PieceColour[] Colours);
}
