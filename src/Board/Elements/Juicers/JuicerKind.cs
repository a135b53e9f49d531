using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Ingredients;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Juicers;

/// <summary>Juicers, which make ingredients of a level's empty glasses.</summary>
internal sealed class JuicerKind : ElementKind
{
    private static readonly Colour Juice = Colour.Hex("#FFA01E");

    public override IReadOnlyList<Form> Forms { get; } = [new("juicer") { Piece = 98 }];

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("mixer_splash", new(0.9, Sprays.Flash(1.6f, Juice), Sprays.Drops(9, Juice, 3.6f))),
        ("glass_fill", new(0.9, Sprays.Ring(1.8f, Juice), Sprays.Drops(8, Juice, 3),
            Sprays.Sparks(6, Sprays.Honey, 2.4f))),
    ];

    public override Element Make(Origin origin) => new Juicer(origin);

    public override int Supply(LevelDocument level, GoalKind goal) =>
        goal != IngredientKind.Asked || !level.Placed(this).Any() ? 0
        : level.Placements.Count(placed => placed.Form == IngredientKind.Glass)
            + level.FromTop.Where(stream => stream.Drop.Form == IngredientKind.Glass).Sum(stream => stream.Total);

    public override IEnumerable<string> Faults(LevelDocument level) => WithoutGoal(level, IngredientKind.Asked);
}
