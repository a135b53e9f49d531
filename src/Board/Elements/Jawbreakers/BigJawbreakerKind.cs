using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Jawbreakers;

/// <summary>
/// Jawbreakers over four cells. They count like small ones, but an order must name how many it asks for.
/// </summary>
internal sealed class BigJawbreakerKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } =
        [new("big-jawbreaker") { Piece = 92, Shape = Footprint.Box(2, 2), Layers = 3 }];

    public override GoalKind Goal => JawbreakerKind.Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("big_jaw_breaker-1", Sprays.Shatter(1.6f, Colour.Hex("#FF8CC2"))),
        ("big_jaw_breaker-2", Sprays.Shatter(1.6f, Colour.Hex("#FFD23C"))),
        ("big_jaw_breaker-3", Sprays.Shatter(2.4f, Colour.Hex("#52D6BE"))),
    ];

    public override Element Make(Origin origin) => new BigJawbreaker(origin);

    public override int Amount(LevelDocument level) => 0;
}
