using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Nuts;

/// <summary>Coconuts, and the goal that they share with all other nuts: every layer on the board.</summary>
internal sealed class CoconutKind : ElementKind
{
    public static readonly GoalKind Nuts = GoalKind.Counter(3, "nuts", "icons/order-walnut", "Coconut");

    public override IReadOnlyList<Form> Forms { get; } =
    [
        new("coconut") { Letter = 'c', Cell = 26 },
        new("double-coconut") { Letter = 'C', Cell = 23, Layers = 2 },
        new("coconut on jelly") { Cell = 4, Jelly = 1 },
        new("double-coconut on jelly") { Cell = 3, Layers = 2, Jelly = 1 },
    ];

    public override GoalKind Goal => Nuts;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("coconut", new(0.9, Sprays.Dust("#FFF0D8"), Sprays.Crumbs(9, Colour.Hex("#DB9A55"), 3.4f),
            Sprays.Crumbs(5, Colour.Hex("#FFF6E6"), 3)))];

    public override Element Make(Origin origin) => new Coconut(origin);

    public override int Items(Form form) => form.Layers;

    // players look for what they are shown
    public override string? IconIn(LevelDocument level) => level.Placed(this).Any() ? "icons/order-coconut" : null;
}
