/*
 * Brings rotating dishes from a level's settings to the board. Read places one on each anchor and
 * parses one text of four colours for each dish into the private Plan. Make then looks up the
 * colours by the dish's index, so texts and dishes must be in the same order. A text that does not
 * fit refuses the level while it is read, before any dish is made.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>Rotating dishes with four biscuits, which their order counts.</summary>
internal sealed class RotatingDishKind() : BigObjectKind("RotateDishObjBlock")
{
    private const string Colours = "RotateDishObjColorList";

    /// <summary>
    /// One layer for each biscuit, so the last biscuit taken is also the last layer.
    /// </summary>
    public override IReadOnlyList<Form> Forms { get; } =
        [new("rotating-dish") { Shape = Footprint.Box(3, 3), Layers = RotatingDish.Slots }];

    public override GoalKind Goal { get; } = GoalKind.Order(39, "biscuits", "icons/order-dish");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("rotating_plate_break", Sprays.Shatter(3, Colour.Hex("#FF9CCB"))),
        .. Sprays.InColours("roataion_object_?", hue => new(
            0.9, Sprays.Flash(1.8f, hue), Sprays.Drops(8, hue, 3.6f), Sprays.Crumbs(8, Colour.Hex("#F2B95C"), 3.4f))),
    ];

    /// <summary>
    /// The dish copies this array, so turning it or taking biscuits leaves the plan as it was read.
    /// </summary>
    public override Element Make(Origin origin) =>
        new RotatingDish(origin, origin.Level.Document.Plan<Plan>()!.Biscuits[origin.Index!.Value]);

    public override int Items(Form form) => form.Layers;

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var anchor in anchors)
            reading.Place(Forms[0], anchor, Ground.Kept);
        return new Plan([.. Texts(reading, Colours).Select(Biscuits)]);
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn) =>
        sketch.List(Colours, drawn.Select(one => one.Word(0, "")));

    /// <summary>
    /// Flattens the colours of all dishes into one sequence, with repeats. Without a plan it is
    /// empty.
    /// </summary>
    protected override IEnumerable<PieceColour> WantedColours(LevelDocument level) =>
        level.Plan<Plan>()?.Biscuits.SelectMany(colours => colours) ?? [];

    /// <summary>
    /// The text 1/2/3/4 gives top, right, bottom and left in that order. Three parts, five parts or
    /// a part that reads as None throw, so a dish starts with a biscuit on each side, in step with
    /// its layers.
    /// </summary>
    private static PieceColour[] Biscuits(string text) =>
        text.Split('/').Select(part => ColourOf(Colours, LevelSettings.Lenient(part))).ToArray()
            is { Length: RotatingDish.Slots } colours && !colours.Contains(PieceColour.None) ? colours
            : throw new LevelRefusedException($"\"{Colours}\" holds \"{text}\" where four colours like 1/2/3/4 belong");

    private sealed record Plan(PieceColour[][] Biscuits);
}
