using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Egg generators: they lay as many eggs as the order for worms needs.</summary>
internal sealed class EggGeneratorKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("egg-generator") { Piece = 101 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("egg_gen_break", new(0.8, Sprays.Dust("#FFF0D8"), Sprays.Crumbs(7, Colour.Hex("#DB9A55"), 3))),
        ("egg_gen_land", new(0.7, Sprays.Dust("#FFF6E6"), Sprays.Ring(1.5f, Sprays.Honey))),
    ];

    public override Element Make(Origin origin) => new EggGenerator(origin);

    public override void Begin(GamePlay level) => level.Elements.Begin(WormEggKind.Egg.Kind);

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == WormKind.Order && level.Placed(this).Any() ? Endless : 0;

    public override IEnumerable<string> Faults(LevelDocument level) => WithoutGoal(level, WormKind.Order);
}
