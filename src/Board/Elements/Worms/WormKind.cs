using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Small worms of one or two hits: those that fly next door, that stay, and that roam the board.</summary>
internal sealed class WormKind : ElementKind
{
    public static readonly GoalKind Order = GoalKind.Order(31, "worms", "icons/order-worm", "FruitWorms");

    // in the order of the numbers that a level's lists give them
    private static readonly Form[] All =
    [
        .. new[] { ("flying-", WormWay.Flies), ("", WormWay.Stays), ("roaming-", WormWay.Roams) }
            .SelectMany((way, place) => Enumerable.Range(1, 2).Select(layers =>
                new Form($"{(layers == 2 ? "double-" : "")}{way.Item1}worm")
                {
                    Piece = 207 + 2 * place + layers,
                    Layers = layers,
                    Variant = (int)way.Item2,
                })),
    ];

    public override IReadOnlyList<Form> Forms => All;

    public override GoalKind Goal => Order;

    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("worm_death_smoke-small", new(
            0.9, Sprays.Puffs(6, 1.8f, Colour.Hex("#D8F5B0").WithAlpha(0.7f)), Sprays.Sparks(6, Sprays.Honey, 2.6f))),
        ("worm-helmet-break",
            new(0.9, Sprays.Crumbs(8, Colour.Hex("#C98844"), 3.2f), Sprays.Sparks(4, Sprays.Honey, 2.2f))),
    ];

    public override IEnumerable<string> IdleSounds => WormFigure.IdleSounds;

    /// <summary>The worm of a number from 1 to 6; any other stands for the last.</summary>
    public static Form Of(int number) => All.ElementAtOrDefault(number - 1) ?? All[^1];

    public override Element Make(Origin origin) => new Worm(origin);

    public override void Begin(GamePlay level) => level.Crew<WormCrew>();
}
