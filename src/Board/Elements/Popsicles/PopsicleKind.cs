/*
 * Reads popsicles from a level's settings and describes them for a sketch. Read turns each shape
 * number into a form and keeps the healths in a Plan, from which Make later gives each popsicle
 * its own.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Popsicles;

/// <summary>Popsicles in ice, standing, leaning or lying. Five shape numbers in a row mean the same one.</summary>
internal sealed class PopsicleKind() : BigObjectKind("IceCreamBlock")
{
    private const string Shapes = "IceCreamShape";
    private const string Health = "IceCreamBlockHealth";
    private const int NumbersOfShape = 5;

    /// <summary>
    /// The index becomes the Variant, which Read finds by division and PopsicleFigure uses to
    /// choose lean and turn. Moving an entry would change what existing levels show.
    /// </summary>
    public override IReadOnlyList<Form> Forms { get; } =
    [
        .. new (string Word, int Rows, int Columns)[]
        {
            ("", 2, 2), (" 3x2", 3, 2), (" 2x3", 2, 3), (" 4x2", 4, 2), (" 2x4", 2, 4),
            (" left", 2, 2), (" right", 2, 2), (" 2x3 right", 2, 3), (" 2x4 right", 2, 4),
        }.Select((one, i) =>
            new Form($"popsicle{one.Word}") { Variant = i, Shape = Footprint.Box(one.Rows, one.Columns) }),
    ];

    public override GoalKind Goal { get; } = GoalKind.Order(10, "popsicles", "icons/order-popsicle", "Popsicle");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("popcicle-boder", new(
            0.9, Sprays.Dust("#E4F6FF"), Sprays.Crumbs(9, Colour.Hex("#CDEBFF"), 4),
            Sprays.Sparks(5, Colour.White, 3))),
        ("popcicle_glass_break", Sprays.Shatter(2.4f, Colour.Hex("#BFE4FF"))),
        ("popcicle_free", new(1, Sprays.Ring(3.4f, Sprays.Honey), Sprays.Sparks(14, Sprays.Honey, 4.5f))),
    ];

    /// <summary>
    /// A popsicle that the document placed takes the health at its index. One without an index, or
    /// past the end of the list, takes its own count, or else 1.
    /// </summary>
    public override Element Make(Origin origin) =>
        new Popsicle(origin, origin.Take(origin.Level.Document.Plan<Plan>()?.Health, 1));

    protected override object Read(LevelReading reading, CellPlace[] anchors)
    {
        foreach (var (anchor, shape) in anchors.Zip(Numbers(reading, Shapes)))
        {
            // Nine forms of five numbers allow 1 to 45. The check must come before the division is
            // used as an index: 1 to 5 give form 0, 6 gives form 1 and 45 gives form 8.
            if (shape < 1 || shape > Forms.Count * NumbersOfShape)
                throw new LevelRefusedException($"\"{Shapes}\" holds {shape}, which is no shape of a popsicle");
            reading.Place(Forms[(shape - 1) / NumbersOfShape], anchor, Ground.Replaced);
        }

        return new Plan(Counts(reading, Health));
    }

    protected override void Describe(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        // Writes the first of the five numbers: variant 5 becomes 26, which Read turns back into
        // (26 - 1) / 5 = 5. A level that held 28 comes out with 26.
        sketch.List(Shapes, drawn.Select(one => one.Form.Variant * NumbersOfShape + 1));
        sketch.List(Health, drawn.Select(one => one.Word(0, "6")));
    }

    private sealed record Plan(int[] Health);
}
