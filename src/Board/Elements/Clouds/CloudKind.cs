/*
 * Offers clouds in three thicknesses, with their goal and their two bursts, and makes a Cloud for
 * whichever form was placed.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Clouds;

/// <summary>Clouds of one to three layers, in place of a piece.</summary>
internal sealed class CloudKind : ElementKind
{
    /// <summary>
    /// One to three layers become cells 52, 53 and 54. Cloud's look also numbers three pictures, so
    /// both ranges go together.
    /// </summary>
    public override IReadOnlyList<Form> Forms { get; } =
        [.. Enumerable.Range(1, 3).Select(layers =>
            new Form($"cloud {layers}") { Cell = 51 + layers, Layers = layers })];

    public override GoalKind Goal { get; } = GoalKind.Order(53, "clouds", "icons/order-cloud");

    /// <summary>
    /// Cloud's look names these two as HitEffect and LeaveEffect.
    /// </summary>
    public override IEnumerable<(string, EffectKind)> Effects =>
    [
        ("3_layer_jelly",
            new(0.8, Sprays.Puffs(5, 2.4f, Colour.White.WithAlpha(0.6f)), Sprays.Drops(6, Sprays.Ice, 2.6f))),
        ("3_layer_jelly_last", new(0.9, Sprays.Ring(2, Colour.White), Sprays.Sparks(8, Sprays.Honey, 3))),
    ];

    public override Element Make(Origin origin) => new Cloud(origin);
}
