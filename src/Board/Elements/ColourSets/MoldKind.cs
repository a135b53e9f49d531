using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.ColourSets;

/// <summary>Molds with up to six sweets. Their order counts the sweets.</summary>
internal sealed class MoldKind() : ColourSetKind("moldCandyId", most: 6)
{
    public override IReadOnlyList<Form> Forms { get; } = [new("mold") { Piece = 10 }];

    public override GoalKind Goal { get; } = GoalKind.Order(17, "mold-sweets", "icons/order-mold", "ColorMold");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        .. Sprays.InColours("gumball_release_?", hue => new(0.7, Sprays.Flash(1.1f, hue), Sprays.Sparks(6, hue, 2.4f))),
        ("gumball_machine_blast", new(
            1, Sprays.Flash(2.4f, Sprays.Honey), Sprays.Ring(2.4f, Colour.White),
            Sprays.Shards(14, Colour.Hex("#FFE3F0"), 4.6f))),
    ];

    public override Element Make(Origin origin) => new Mold(origin, ColoursOf(origin));

    public override int Amount(LevelDocument level) => Sets(level).Sum(ids => ids.Length);

    public override int Supply(LevelDocument level, GoalKind goal) => goal == Goal ? Amount(level) : 0;
}
