using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.FrozenFruits;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Machines that bring the frozen fruit which a level asks for beyond its own.</summary>
internal sealed class FrozenMachineKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("frozen-machine") { Piece = 114 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("ice_machine_throw",
            new(0.8, Sprays.Flash(1.8f, Sprays.Ice), Sprays.Puffs(4, 1.2f, Sprays.Ice.WithAlpha(0.5f)))),
        ("ice_fruit_collect", new(0.9, Sprays.Ring(1.9f, Sprays.Ice), Sprays.Sparks(9, Colour.White, 2.8f))),
        ("ice_machine_splash", new(0.9, Sprays.Ring(2, Sprays.Ice), Sprays.Shards(12, Sprays.Ice, 4))),
    ];

    public override Element Make(Origin origin) => new FrozenMachine(origin);

    public override void Begin(GamePlay level)
    {
        var fruit = FrozenFruitKind.Ice.Kind;
        level.Elements.Begin(fruit);

        // what the document places may not stand yet
        level.Crew<FrozenMachineCrew>()
            .Fill(level.Goals.Left(FrozenFruitKind.Order) - level.Document.Placed(fruit).Count());
    }

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == FrozenFruitKind.Order && level.Placed(this).Any() ? Endless : 0;

    public override IEnumerable<string> Faults(LevelDocument level) => WithoutGoal(level, FrozenFruitKind.Order);
}
