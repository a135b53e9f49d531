/*
 * Draws a nodding arrow under each exit for as long as the goal's counter has ingredients left. It
 * draws nothing when the arrow has no picture or the level has no such counter.
 */
using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.Elements.Ingredient;

/// <summary>An arrow at the foot of each cell through which ingredients leave. They go when all have left.</summary>
internal sealed class ExitLayer(GameObject parent, GamePlay level) : GameObject(parent)
{
    private const float Size = 0.95f / SpriteObject.PictureUnits;

    private readonly Sprite? _arrow = parent.Host.Assets.Sprite("blocks/exit-arrow");
    private readonly GoalCounter? _goal = level.Goals.CounterOf(GoalKind.Ingredients);

    protected override void Draw(Painter painter)
    {
        if (_arrow is null || _goal is not { Left: > 0 })
            return;
        var nod = 0.05f * MathF.Sin((float)Host.Clock.Game * 4);
        var shade = painter.Shade(Tint);
        // The check of the counter comes first because a level without that goal may have no
        // Ingredients to read exits from. The arrow moves between 0.55 and 0.65 below the cell's
        // centre.
        foreach (var exit in level.Document.Goals.Ingredients!.Exits)
            painter.Turned(_arrow, level.Grid.PlaceOf(level.Grid[exit]) - new Vector2(0, 0.6f + nod), Size, 0, shade);
    }
}
