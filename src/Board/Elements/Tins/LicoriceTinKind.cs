using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Tins;

/// <summary>Licorice tins, open or with a lid.</summary>
internal sealed class LicoriceTinKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(21, "tins", "icons/order-licorice-tin", "FruitTin");
    public static readonly Form Open = new("tin") { Piece = 9, Drop = 1 };

    public override IReadOnlyList<Form> Forms { get; } =
        [Open, new("double-tin") { Piece = 115, Drop = 54, Layers = 2 }];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("shell_hit", new(0.7, Sprays.Flash(1.5f, Sprays.Honey), Sprays.Sparks(6, Colour.White, 2.8f))),
        ("Shell_break-tin",
            new(0.9, Sprays.Crumbs(10, Colour.Hex("#4A2A44"), 3.8f), Sprays.Crumbs(7, Colour.Hex("#D9DEEE"), 3.2f))),
    ];

    public override Element Make(Origin origin) => new Tin(origin);
}
