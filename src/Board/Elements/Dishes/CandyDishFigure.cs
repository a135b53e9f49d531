/*
 * Draws the dish with one sweet for each layer left, and sends sweets to the goal. It keeps its
 * own old and new colour, because a change is shown over time while the dish has already switched.
 * OnActed starts either that change or the final splash, and Draw works out the rest from the time
 * since the last act or hit.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Dishes;

/// <summary>A heap of sweets that flatten and rise in their new colour. The last one waits in the middle.</summary>
internal sealed class CandyDishFigure(CandyDish dish) : BigFigure(dish)
{
    public const string Sweet = "kitchen/candydish-sweet-?";

    private const float ChangeTime = 0.5f;

    /// <summary>
    /// Sweets go from the end of the list, so entry 0 is the place of the last one.
    /// </summary>
    private static readonly Vector2[] Four = [new(-4, 88), new(142, 88), new(69, 96), new(69, 18)];
    private static readonly Vector2[] Five = [new(10, 140), new(208, 140), new(109, 152), new(58, 40), new(160, 40)];

    private readonly Vector2[] _corners = dish.Form.Variant == 1 ? Four : Five;
    private readonly float _size = dish.Form.Variant == 1 ? 0.92f : 1.3f;
    private PieceColour _before = dish.Colour;
    private PieceColour _colour = dish.Colour;
    private bool _isEmpty;

    public override void OnActed(int deed)
    {
        if (deed == CandyDish.Changed)
        {
            // The old colour must be saved before the new one is read, as Draw still shows it for
            // the first half of the change.
            base.OnActed(deed);
            (_before, _colour) = (_colour, dish.Colour);
            Stage.Hear("colorChangerChange");
            return;
        }

        _isEmpty = true;
        Show("popsicle_splash_?", "candyDishTrail");
        if (dish.Level.Goals.OrderOf(dish.Kind.Goal!) is not null)
            Stage.FlyToGoal(Stage.Picture(Sweet, (int)_colour), Place, dish.Kind.Goal!);
    }

    /// <summary>
    /// Layers has dropped by now, so it is the index of the place just emptied: with 3 of 4 left,
    /// corner 3.
    /// </summary>
    public override void OnCollected(GoalKind goal) =>
        Stage.FlyToGoal(Stage.Picture(Sweet, (int)_colour), Place + Spot(_corners[Layers], _size), goal);

    public override void Draw(Brush brush)
    {
        brush.Part(Picture);
        // The colour switches after 0.25 seconds, halfway through the change, while the sweets are
        // flattened.
        var sweet = Stage.Picture(Sweet, (int)(SinceAct < ChangeTime / 2 ? _before : _colour));
        var stretch = 0.12f * Bump(SinceAct - ChangeTime, 0.25f) - 0.7f * Bump(SinceAct, ChangeTime);

        // the upper ones sit behind the lower three
        for (var i = 3; i < Layers; i++)
            Portion(brush, sweet, Spot(_corners[i], _size) + new Vector2(0, stretch * 0.6f * _size), _size, stretch);
        for (var i = 0; i < Math.Min(3, Layers); i++)
            Portion(brush, sweet, Spot(_corners[i], _size), _size, stretch);
        if (Layers > 0 || _isEmpty)
            return;
        // With no layer left and no splash yet, the last sweet moves from its corner to the middle
        // and grows to one and a half times its size.
        var risen = Progress(SinceHit, 0, 0.3f);
        Portion(brush, sweet, Spot(_corners[0], _size) * (1 - risen), _size * (1 + 0.5f * risen));
    }
}
