using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Jams;

/// <summary>Jam in place of a piece, over one layer of jelly or none.</summary>
internal sealed class JamKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(11, "jam", "icons/order-jam", "LicoriceSpread");
    public static readonly Form Puddle = new("jam") { Cell = 5 };

    private static readonly Colour Berry = Colour.Hex("#B0306E");

    public override IReadOnlyList<Form> Forms { get; } = [Puddle, new("jam on jelly") { Cell = 6, Jelly = 1 }];

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("cloud_spread", new(0.9, Sprays.Ring(1.6f, Berry), Sprays.Drops(12, Berry, 3.6f))),
        ("cloud_spread_start", new(0.7, Sprays.Drops(6, Berry, 2.2f))),
    ];

    public override Element Make(Origin origin) => new Jam(origin);

    public override void Begin(GamePlay level) => level.Crew<JamCrew>();
}
