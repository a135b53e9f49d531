using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Tins;

/// <summary>Tins that only a group of their colour opens from beside.</summary>
internal sealed class ColouredTinKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [.. Form.InColours("tin", piece: 63, drop: 25)];

    public override GoalKind Goal { get; } =
        GoalKind.Order(13, "coloured-tins", "icons/order-coloured-tin", "JuiceTin");

    public override IEnumerable<(string, EffectKind)> Effects => Sprays.InColours(
        "Shell_break-?", hue => new(0.9, Sprays.Drops(10, hue, 3.8f), Sprays.Crumbs(7, Colour.Hex("#D9DEEE"), 3.2f)));

    public override Element Make(Origin origin) => new Tin(origin);
}
