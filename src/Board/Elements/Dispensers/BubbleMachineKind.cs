using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Dispensers;

/// <summary>Machines that bring the jelly which a level asks for beyond its own.</summary>
internal sealed class BubbleMachineKind : ElementKind
{
    private static readonly Colour Gum = Colour.Hex("#FF8CC2");

    public override IReadOnlyList<Form> Forms { get; } = [new("bubble-machine") { Piece = 93 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("gum_bubble_generate", new(0.8, Sprays.Flash(1.8f, Gum), Sprays.Puffs(4, 1.2f, Gum.WithAlpha(0.5f)))),
        ("gum_bubble_land", new(0.9, Sprays.Ring(1.8f, Gum), Sprays.Drops(9, Gum, 3))),
        ("bubble_gen_splash", new(0.9, Sprays.Ring(2, Gum), Sprays.Drops(12, Gum, 4), Sprays.Dust("#FFFFFF"))),
    ];

    public override Element Make(Origin origin) => new BubbleMachine(origin);

    public override void Begin(GamePlay level) => level.Crew<BubbleMachineCrew>().Fill();

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal == GoalKind.Jelly && level.Placed(this).Any() ? Endless : 0;

    public override IEnumerable<string> Faults(LevelDocument level) => WithoutGoal(level, GoalKind.Jelly);
}
