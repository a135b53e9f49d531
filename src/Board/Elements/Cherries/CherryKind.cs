/*
 * Puts cherries into a level, with their numbers, goal and ice burst. The two layers in the form
 * give Cherry its frozen stage; with one it would start cracked.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements.Cherries;

/// <summary>Cherries in ice.</summary>
internal sealed class CherryKind : ElementKind
{
    public override IReadOnlyList<Form> Forms { get; } = [new("cherry") { Piece = 111, Drop = 10, Layers = 2 }];

    public override GoalKind Goal { get; } = GoalKind.Order(38, "cherries", "icons/order-cherries");

    public override DropRule Drops => DropRule.Forced;

    /// <summary>
    /// The name has to equal HitEffect in Cherry's look.
    /// </summary>
    public override IEnumerable<(string, EffectKind)> Effects =>
        [("frozend_fruit_L-1", new(0.9, Sprays.Flash(1.5f, Sprays.Ice), Sprays.Shards(12, Sprays.Ice, 4.2f)))];

    public override Element Make(Origin origin) => new Cherry(origin);
}
