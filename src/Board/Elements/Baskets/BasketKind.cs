using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Baskets;

/// <summary>
/// Baskets of gumballs, for any group or for those of one colour. They never run out and never leave.
/// </summary>
internal sealed class BasketKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(9, "gumballs", "icons/order-gumballs", "Gumball");

    public override IReadOnlyList<Form> Forms { get; } =
        [new("basket") { Piece = 62 }, .. Form.InColours("basket", piece: 76)];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
        [("apple_release", new(0.6, Sprays.Sparks(6, Sprays.Honey, 2.4f)))];

    public override Element Make(Origin origin) => new Basket(origin);

    public override int Amount(LevelDocument level) => 0;

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == Order && level.Placed(this).Any() ? Endless : 0;

    public override IEnumerable<string> Faults(LevelDocument level)
    {
        var baskets = level.Placed(this).ToList();
        if (baskets.Count > 0 && level.Goals.Orders.All(order => order.Kind != Order))
            yield return "baskets do nothing without an order for gumballs";
        var shielded = baskets.Sum(basket => level[basket.Anchor].Cell.Jelly);
        if (shielded > 0 && level.Goals.Jelly > level.Cells.Sum(cell => cell.Cell.Jelly) - shielded)
            yield return "the goal needs jelly that lies under a basket";
    }
}
