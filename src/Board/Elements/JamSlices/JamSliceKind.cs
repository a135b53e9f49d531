/*
 * Reads boards of bread and jam from a level, writes them from a sketch, checks and makes them.
 * Read places a form of two by two cells at each anchor and joins the counts and colours into a
 * Plan with one array for each board. Make picks a board's array by its index. The goal counts
 * slices and not boards, so Amount and Supply add up the lengths of those arrays.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.JamSlices;

/// <summary>Boards with up to five slices of bread and jam, which their order counts.</summary>
internal sealed class JamSliceKind() : BigObjectKind("JamSliceBlock")
{
    public static readonly GoalKind Order = GoalKind.Order(34, "slices", "icons/order-toast");

    private const string SliceCounts = "JamSliceCount";
    private const string Colours = "JamSliceColor";
    private const int MostSlices = 5;

    public override IReadOnlyList<Form> Forms { get; } = [new("jam-slices") { Shape = Footprint.Box(2, 2) }];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("bread_board_break", Sprays.Shatter(2, Colour.Hex("#D9995A"))),
        .. Sprays.InColours("color_jam_?", hue =>
            new(0.9, Sprays.Drops(10, hue, 3.6f), Sprays.Crumbs(7, Colour.Hex("#FFE9C4"), 3.2f))),
    ];

    public override Element Make(Origin origin) =>
        new JamSlice(origin, origin.Level.Document.Plan<Plan>()!.Slices[origin.Index!.Value]);

    /// <summary>
    /// Boards with 3 and 5 slices make 8. A level without a plan has none.
    /// </summary>
    public override int Amount(LevelDocument level) => level.Plan<Plan>()?.Slices.Sum(slices => slices.Length) ?? 0;

    public override int Supply(LevelDocument level, GoalKind goal) => goal == Order ? Amount(level) : 0;

    /// <summary>
    /// The extra fault needs both an order for slices and a layered block in the level; either
    /// alone leaves the base's list as it is.
    /// </summary>
    public override IEnumerable<string> Faults(LevelDocument level) =>
        level.Goals.Orders.Any(order => order.Kind == Order)
        && level.Placements.Any(placed => placed.Form.Kind is LayeredBlocks.LayeredBlockKind)
            ? base.Faults(level).Append("layered blocks count as slices, too: a level that asks for slices has none")
            : base.Faults(level);

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var anchor in anchors)
            reading.Place(Forms[0], anchor, Ground.Kept);
        // Boards are parted by ";" because "," already parts the slices of one. Counts 2 and 1
        // with the colours "1,2;3" make a board of two slices and a board of one.
        return new Plan([.. Counts(reading, SliceCounts).Zip(Texts(reading, Colours, ';'), Slices)]);
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        // In a sketch "/" parts the slices: "1/2/3" is written as count 3 and colours "1,2,3". A
        // board drawn without a word gets five slices of colour 0.
        var slices = drawn.Select(one => one.Word(0, "0/0/0/0/0").Split('/')).ToList();
        sketch.List(SliceCounts, slices.Select(colours => colours.Length));
        sketch.List(Colours, slices.Select(colours => string.Join(',', colours)), ';');
    }

    protected override IEnumerable<PieceColour> WantedColours(LevelDocument level) =>
        level.Plan<Plan>()?.Slices.SelectMany(colours => colours) ?? [];

    // the colours that the text leaves out are drawn
    private static PieceColour[] Slices(int count, string text)
    {
        // Refused while the level is read, since the figure has only five corners to put slices
        // in.
        if (count > MostSlices)
            throw new LevelRefusedException(
                $"\"{SliceCounts}\" holds {count}: a board has room for {MostSlices} slices");
        // The count decides and not the text. Count 3 with "1,2" leaves the third slice an empty
        // text, and colours beyond the count are ignored.
        var told = text.Split(',');
        return [.. Enumerable.Range(0, count)
            .Select(i => ColourOf(Colours, LevelSettings.Lenient(told.ElementAtOrDefault(i) ?? "")))];
    }

    private sealed record Plan(PieceColour[][] Slices);
}
