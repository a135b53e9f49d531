using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Tins;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.TinMachines;

/// <summary>Pink worms in a tin, which bring licorice tins without end.</summary>
internal sealed class TinMachineKind : ElementKind
{
    private static readonly Colour Pink = Colour.Hex("#FF8CC2");

    public override IReadOnlyList<Form> Forms { get; } = [new("tin-machine") { Piece = 90 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("worm_death_smoke-pink", new(0.8, Sprays.Puffs(5, 1.8f, Pink.WithAlpha(0.5f)))),
        ("pink_worm_shoot_land", new(0.9, Sprays.Ring(1.8f, Pink), Sprays.Dust("#FFD3E8"), Sprays.Sparks(6, Pink, 3))),
    ];

    public override Element Make(Origin origin) => new TinMachine(origin);

    public override void Begin(GamePlay level) => level.Elements.Begin(LicoriceTinKind.Open.Kind);

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == LicoriceTinKind.Order && level.Placed(this).Any() ? Endless : 0;

    public override IEnumerable<string> Faults(LevelDocument level) => WithoutGoal(level, LicoriceTinKind.Order);
}
