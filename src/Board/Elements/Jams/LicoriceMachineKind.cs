using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Jams;

/// <summary>Licorice machines, which throw jam beside them.</summary>
internal sealed class LicoriceMachineKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("licorice-machine") { Cell = 2, Layers = 3 }];

    public override GoalKind Goal { get; } =
        GoalKind.Order(16, "licorice-machines", "icons/order-licorice-machine", "LicoriceMachine");

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("licorise_machine_fan_break",
            new(0.9, Sprays.Crumbs(8, Colour.Hex("#6A3A60"), 3.4f), Sprays.Sparks(5, Colour.White, 2.6f))),
        ("licorise_machine_break", new(
            1, Sprays.Flash(2.4f, Sprays.Honey), Sprays.Dust("#FFE8F4"),
                Sprays.Crumbs(14, Colour.Hex("#D9DEEE"), 4.6f))),
    ];

    public override Element Make(Origin origin) => new LicoriceMachine(origin);

    public override void Begin(GamePlay level) => level.Elements.Begin(JamKind.Puddle.Kind);

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == JamKind.Order && level.Placed(this).Any() ? Endless : base.Supply(level, goal);
}
