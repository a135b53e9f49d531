/*
 * Describes pineapples to the level: their form, their order, how they drop and the crew that has
 * them cut. Supply counts those that can reach a slicer, and Faults uses that count to report an
 * order that could not be filled at all.
 */
using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.Pineapples;

/// <summary>Pineapples, which count only where their way down ends on a slicer.</summary>
internal sealed class PineappleKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(30, "pineapples", "icons/order-pineapple");

    public override IReadOnlyList<Form> Forms { get; } = [new("pineapple") { Piece = 103, Drop = 8 }];

    public override GoalKind Goal => Order;

    public override DropRule Drops => DropRule.Forced;

    public override Element Make(Origin origin) => new Pineapple(origin);

    public override void Begin(GamePlay level) => level.Crew<PineappleCrew>();

    /// <summary>
    /// Placed pineapples count singly, by their own way down. A stream counts with its whole total
    /// once one column it allows leads to a slicer: a total of 5 with one good column out of three
    /// still gives 5. A way is good if it has a playable cell right above a slicer.
    /// </summary>
    public override int Supply(LevelDocument level, GoalKind goal) => goal != Order ? 0
        : level.Placed(this).Count(placed => MeetsSlicer(level, placed.Anchor))
            + level.FromTop.Where(stream => stream.Drop.Form?.Kind == this && Enumerable.Range(0, level.Columns)
                .Any(column => stream.Allows(column) && MeetsSlicer(level, new(0, column))))
                    .Sum(stream => stream.Total);

    public override IEnumerable<string> Faults(LevelDocument level) =>
        level.Goals.Orders.Any(order => order.Kind == Order) && Supply(level, Order) == 0
            ? ["pineapples are ordered, and none can get to a slicer"] : [];

    // it can't rest in a gap above one
    private static bool MeetsSlicer(LevelDocument level, CellPlace from) => level.Below(from)
        .TakeWhile(place => level[place].Piece.Form != SlicerKind.Box)
        .Any(place => place.Row + 1 < level.Rows && level[place].Cell.IsPlayable
            && level[place.Row + 1, place.Column].Piece.Form == SlicerKind.Box);
}
