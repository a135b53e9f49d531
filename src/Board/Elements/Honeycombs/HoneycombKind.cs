/*
 * Turns a level's lists of honeycombs into placed blocks, and drawn blocks back into those lists.
 * Read finds the form for each shape code, places it and keeps colours and counts in a Plan, from
 * which Make builds each comb. Describe is its inverse, so both rest on CodeOf and Overhang. The
 * order of Drawings ties all this together, as it numbers the forms.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Honeycombs;

/// <summary>Honeycombs in sixteen shapes, each with its colour and the number of pieces that fill it.</summary>
internal sealed class HoneycombKind() : BigObjectKind("ShapedHCBlock")
{
    private const string Shapes = "ShapedHCSizeRow";
    private const string Colours = "ShapedHCColor";
    private const string PieceCounts = "ShapedHCCount";

    // "/" begins a row
    private static readonly string[] Drawings =
    [
        "x./x./xx", ".x/.x/xx", "xx/x./x.", "xx/.x/.x", "xxx", "x/x/x", "x./x./x./xx", ".x/.x/.x/xx",
        "xx/x./x./x.", "xx/.x/.x/.x", "x./xx", ".x/xx", "xx/x.", "xx/.x", "xxxx", "x/x/x/x",
    ];

    /// <summary>
    /// Variant is the place in Drawings, from 1: "xx/x./x." is number 3. A drawing put in between
    /// would shift the codes, the pictures and the numbers that Overhang lists for all that follow.
    /// </summary>
    public override IReadOnlyList<Form> Forms { get; } = [.. Drawings.Select((drawing, i) =>
        new Form($"honeycomb {i + 1}") { Variant = i + 1, Shape = Footprint.Of(drawing.Split('/')) })];

    public override GoalKind Goal { get; } = GoalKind.Order(25, "honeycombs", "icons/order-comb");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        .. Sprays.InColours("shaped_honey_splash_?", hue => new(0.7, Sprays.Drops(4, hue, 2.4f))),
        .. Sprays.InColours("shaped_honey_break_?", hue => new(
            0.9, Sprays.Flash(1.8f, Sprays.Honey), Sprays.Drops(7, hue, 3.8f),
            Sprays.Crumbs(6, Colour.Hex("#FFC93C"), 3.4f))),
    ];

    public override Element Make(Origin origin)
    {
        // Read has made the plan before any comb is built. Colours go by the block's own index,
        // which must be set, while the count is taken through the origin.
        var plan = origin.Level.Document.Plan<Plan>()!;
        return new Honeycomb(origin, plan.Colours[origin.Index!.Value], origin.Take(plan.Counts, 1));
    }

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var (anchor, code) in anchors.Zip(Numbers(reading, Shapes)))
        {
            // Codes are compared through CodeOf: 107 finds form 7 and 1012 finds form 12. A code
            // that matches no form refuses the whole level.
            var form = Forms.FirstOrDefault(form => CodeOf(form) == code)
                ?? throw new LevelRefusedException($"\"{Shapes}\" holds {code}, which is no shape of a honeycomb");
            // The document names a filled cell of the top row, but the shape is placed by the left
            // edge of its box. Form 2, ".x/.x/xx", named at column 4, is placed at column 3, which
            // puts its top cell in column 4.
            reading.Place(form, anchor with { Column = anchor.Column - Overhang(form) }, Ground.Kept);
        }

        return new Plan(
            [.. Numbers(reading, Colours).Select(number => ColourOf(Colours, number))], Counts(reading, PieceCounts));
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        // Adds the column that Read takes off, so that a level written from a sketch reads back
        // with its combs in the same place.
        sketch.List(Columns, drawn.Select(one => one.Anchor.Column + Overhang(one.Form)));
        sketch.List(Shapes, drawn.Select(one => CodeOf(one.Form)));
        // A block drawn without words of its own is written with colour 0 and, below, a count of
        // 10.
        sketch.List(Colours, drawn.Select(one => one.Word(0, "0")));
        sketch.List(PieceCounts, drawn.Select(one => one.Word(1, "10")));
    }

    protected override IEnumerable<PieceColour> WantedColours(LevelDocument level) => level.Plan<Plan>()?.Colours ?? [];

    // its number, written behind the digits 10
    private static int CodeOf(Form form) => form.Variant + (form.Variant < 10 ? 100 : 1000);

    // these reach a column to the left of the cell that a document names
    private static int Overhang(Form form) => form.Variant is 2 or 8 or 10 or 12 ? 1 : 0;

    private sealed record Plan(PieceColour[] Colours, int[] Counts);
}
