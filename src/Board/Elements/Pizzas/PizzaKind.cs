/*
 * Reads pizzas from a level's settings, places them and writes them back to a sketch. Read pairs
 * anchors with sizes by their position in the lists, and keeps the number of slices in a Plan,
 * from which Amount later answers.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>Round pizzas of six slices, and large ones of eight that stand or lie. Their order counts slices.</summary>
internal sealed class PizzaKind : ElementKind
{
    private const string Rows = "FruitPizzaBlockX";
    private const string Columns = "FruitPizzaBlockY";
    private const string Sizes = "FruitPizzaId";

    /// <summary>
    /// Variant is both the number that the settings use for a size and, less one, the index of the
    /// plate in Pizza.
    /// </summary>
    public override IReadOnlyList<Form> Forms { get; } =
    [
        new("pizza") { Variant = 1, Shape = Footprint.Box(2, 2), Layers = 6 },
        new("tall-pizza") { Variant = 2, Shape = Footprint.Box(3, 2), Layers = 8 },
        new("wide-pizza") { Variant = 3, Shape = Footprint.Box(2, 3), Layers = 8 },
    ];

    public override GoalKind Goal { get; } = GoalKind.Order(12, "pizza", "icons/order-pizza", "Pizza");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("pizza_slice",
            new(0.9, Sprays.Crumbs(9, Colour.Hex("#F2B95C"), 3.8f), Sprays.Drops(6, Colour.Hex("#FF4F62"), 3.2f))),
        ("pizza_plate_break", new(
            1.1, Sprays.Flash(3.6f, Sprays.Honey), Sprays.Ring(3.4f, Colour.White),
            Sprays.Crumbs(18, Colour.Hex("#F4F1FF"), 6))),
    ];

    public override Element Make(Origin origin) => new Pizza(origin);

    public override object? Read(LevelReading reading)
    {
        // The pattern fails for null and for an empty list alike. No plan is made then, and Amount
        // gives 0.
        if (reading.Anchors(Rows, Columns) is not [_, ..] anchors)
            return null;
        var sizes = reading.Settings.Has(Sizes) ? reading.Settings.Wholes(Sizes) : [];
        var slices = 0;
        foreach (var (i, anchor) in anchors.Index())
        {
            // An anchor past the end of the sizes gets a round pizza that counts. A size that no
            // form has gives null: it is placed round but adds no slices. Three anchors with sizes
            // 2 and 9 thus give 8 + 0 + 6 = 14.
            var form = i < sizes.Length ? Forms.FirstOrDefault(form => form.Variant == sizes[i]) : Forms[0];
            reading.Place(form ?? Forms[0], anchor, Ground.Replaced);
            slices += form?.Layers ?? 0;
        }

        return new Plan(slices);
    }

    /// <summary>
    /// Both lists are written from the same drawn pizzas in the same order, which keeps each size
    /// at the index of its anchor.
    /// </summary>
    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        sketch.Anchors(Rows, Columns, drawn);
        sketch.List(Sizes, drawn.Select(one => one.Form.Variant));
    }

    public override int Items(Form form) => form.Layers;

    public override int Amount(LevelDocument level) => level.Plan<Plan>()?.Slices ?? 0;

    /// <param name="Slices">Those of an unknown size are served round, but no order counts on them.</param>
    private sealed record Plan(int Slices);
}
