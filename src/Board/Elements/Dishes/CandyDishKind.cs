/*
 * Brings candy dishes from a level's settings to the board and back into a sketch. Read places a
 * small or large form on each anchor and keeps the colours in a CandyDishPlan. Make hands that
 * plan to each CandyDish, which picks its first colour by its index. Describe writes the sizes as
 * the form variants that Read understands.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>Candy dishes with four or five sweets, which their order counts.</summary>
internal sealed class CandyDishKind() : BigObjectKind("ColorChangeMultiBlock")
{
    private const string Sizes = "ColorChangeMultiId";
    private const string Colours = "candyColorsCandyDish";
    private const string InSequence = "changeInSequenceCandyDish";
    private const string FirstColours = "firstColorsCandyDish";

    public override IReadOnlyList<Form> Forms { get; } =
    [
        new("candy-dish") { Variant = 1, Shape = Footprint.Box(2, 2), Layers = 4 },
        new("large-candy-dish") { Variant = 2, Shape = Footprint.Box(3, 3), Layers = 5 },
    ];

    public override GoalKind Goal { get; } = GoalKind.Order(40, "sweets", "icons/order-sweet");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("candy_plate_break", Sprays.Shatter(2, Colour.Hex("#E6F0FF"))),
        .. Sprays.InColours("popsicle_splash_?", hue => new(0.9, Sprays.Flash(1.8f, hue), Sprays.Drops(9, hue, 3.4f))),
    ];

    /// <summary>
    /// The plan cannot be left out here: the dish reads its lists at once, and Read returns one
    /// even when the colour settings are missing.
    /// </summary>
    public override Element Make(Origin origin) => new CandyDish(origin, origin.Level.Document.Plan<CandyDishPlan>()!);

    /// <summary>
    /// A small dish counts for 4 sweets of the order and a large one for 5, the same as its layers.
    /// </summary>
    public override int Items(Form form) => form.Layers;

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        var settings = reading.Settings;
        // Size 1 gives the small form, any other number the large one. Zip stops at the shorter
        // list, so an anchor without a size gets no dish.
        foreach (var (anchor, size) in anchors.Zip(Numbers(reading, Sizes)))
            reading.Place(Forms[size == 1 ? 0 : 1], anchor, Ground.Kept);
        // A missing list becomes empty, which lets CandyDish fall back on the level's colours and
        // on a drawn first colour. A missing flag means no sequence.
        return new CandyDishPlan(
            settings.Has(Colours) ? settings.Colours(Colours) : [],
            settings.Has(InSequence) && settings.Flag(InSequence),
            settings.Has(FirstColours)
                ? [.. settings.Wholes(FirstColours).Select(one => ColourOf(FirstColours, one))] : []);
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        sketch.List(Sizes, drawn.Select(one => one.Form.Variant));
        sketch.Each([new(FirstColours, "0")], drawn);
    }

    protected override IEnumerable<PieceColour> WantedColours(LevelDocument level) =>
        level.Plan<CandyDishPlan>() is { } plan ? [.. plan.CandyColorsCandyDish, .. plan.FirstColours] : [];
}
