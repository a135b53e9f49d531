/*
 * Declares the pie's form, order and effects, and places one pie at each anchor read from the
 * level.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Pizzas;

/// <summary>Pies of four quarters, which their order counts.</summary>
internal sealed class PieKind() : BigObjectKind("PieObjBlock")
{
    public override IReadOnlyList<Form> Forms { get; } = [new("pie") { Shape = Footprint.Box(2, 2), Layers = 4 }];

    public override GoalKind Goal { get; } = GoalKind.Order(27, "pie", "icons/order-pie");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("pie2X2_object",
            new(0.9, Sprays.Crumbs(9, Colour.Hex("#F2B95C"), 3.6f), Sprays.Drops(8, Colour.Hex("#E8325A"), 3.4f))),
        ("pie_dish_break", Sprays.Shatter(2, Colour.Hex("#52D6BE"))),
    ];

    public override Element Make(Origin origin) => new Pie(origin);

    /// <summary>
    /// Pie counts once for each hit, so a pie must be worth its layers: two pies supply 8.
    /// </summary>
    public override int Items(Form form) => form.Layers;

    protected override object? Read(LevelReading reading, CellPlace[] anchors)
    {
        // There is a single form, so an anchor is all that a pie needs, and no plan has to be kept
        // for later.
        foreach (var anchor in anchors)
            reading.Place(Forms[0], anchor, Ground.Kept);
        return null;
    }
}
