using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.View.Figures;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Board.Elements.Common;

/// <summary>A figure over several cells, whose parts are placed in the units of its largest sheet.</summary>
internal abstract class BigFigure(Element element) : Figure(element)
{
    protected const float Unit = 1 / SpriteObject.PictureUnits;

    private double _left = double.PositiveInfinity;

    /// <summary>Seconds since it has left the board; below 0 until then.</summary>
    protected float SinceLeft => (float)(Now - _left);

    public override float OnLeft()
    {
        _left = Now;
        return base.OnLeft();
    }

    /// <summary>Up and down again, from 0 over 1 to 0, within so many seconds of an age.</summary>
    protected static float Bump(float age, float seconds) =>
        age > 0 && age < seconds ? MathF.Sin(age / seconds * MathF.PI) : 0;

    /// <summary>How far an age has got from one time to another, eased at both ends.</summary>
    protected static float Progress(float age, float from, float to) =>
        (float)Ease.InOutQuad.At(Math.Clamp((age - from) / (to - from), 0, 1));

    /// <summary>A point of its sheet, in cells from its middle.</summary>
    protected Vector2 Spot(Vector2 onSheet) =>
        new(onSheet.X * Unit - Element.Shape.Columns / 2f, Element.Shape.Rows / 2f - onSheet.Y * Unit);

    /// <summary>The middle of one of its cells, from its own.</summary>
    protected Vector2 Spot(BlockManager cell) => Element.Level.Grid.PlaceOf(cell) - Place;

    /// <summary>The middle of a small picture whose top left corner lies at a point of its sheet.</summary>
    protected Vector2 Spot(Vector2 corner, float scale) =>
        Spot(corner + new Vector2(SpriteObject.PictureUnits / 2 * scale));

    /// <summary>Draws a small picture around a place. It is squashed and stretched about its foot.</summary>
    protected static void Portion(
        Brush brush, Sprite? picture, Vector2 place, float scale, float stretch = 0, float alpha = 1)
    {
        var squash = Matrix3x2.CreateScale(1 - stretch / 2, 1 + stretch, new(0, -0.36f));
        brush.Within(squash * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(place))
            .Part(picture, alpha: alpha);
    }
}
