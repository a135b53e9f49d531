using System.Numerics;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.View.Figures;

/// <summary>
/// Draws the parts of one figure around its middle, in cells. All are on the board's page, numbers too.
/// </summary>
internal readonly struct Brush(Painter painter, IFigureStage stage, float size)
{
    private const float Unit = 1 / SpriteObject.PictureUnits;
    private const float DigitHeight = 0.5f;
    private const float DigitStep = 0.27f;
    private const float BadgeSize = 0.44f;

    /// <summary>For what is more than a picture.</summary>
    public Painter Painter => painter;

    private Matrix3x2? Frame { get; init; }

    /// <summary>A brush whose parts are moved, mirrored, turned or stretched as one.</summary>
    public Brush Within(Matrix3x2 frame) => this with { Frame = frame * (Frame ?? Matrix3x2.CreateScale(size)) };

    /// <summary>A brush that draws all parts and their places larger.</summary>
    public Brush Scaled(float scale) => new(painter, stage, size * scale);

    /// <summary>
    /// Draws a picture with the middle of its sheet at a place, so that parts from sheets of one size fit together by
    /// themselves. It turns and grows about its pivot.
    /// </summary>
    public void Part(
        Sprite? picture, Vector2 place = default, float scale = 1, float turn = 0, float alpha = 1, Colour? tint = null)
    {
        if (picture is null)
            return;
        var pivot = (picture.Pivot - picture.Size / 2) * new Vector2(Unit, -Unit);
        var colour = tint ?? Colour.White;
        var shade = painter.Shade(colour.WithAlpha(colour.A * alpha));
        if (Frame is { } frame)
            painter.Turned(picture, place + pivot, scale * Unit, turn, shade, frame);
        else
            painter.Turned(picture, (place + pivot) * size, scale * size * Unit, turn, shade);
    }

    /// <summary>Draws a part again as its mirror image: the other wing, the other leg.</summary>
    public void Mirrored(Sprite? picture, Vector2 place = default, float turn = 0, float alpha = 1) =>
        Within(Matrix3x2.CreateScale(-1, 1)).Part(picture, new(-place.X, place.Y), turn: turn, alpha: alpha);

    /// <summary>Draws a part wider or higher, about its pivot.</summary>
    public void Stretched(Sprite? picture, Vector2 stretch, Vector2 place = default, float turn = 0, float alpha = 1)
    {
        if (picture is null)
            return;
        var pivot = place + (picture.Pivot - picture.Size / 2) * new Vector2(Unit, -Unit);
        Within(Matrix3x2.CreateScale(stretch, pivot)).Part(picture, place, turn: turn, alpha: alpha);
    }

    /// <summary>Draws a part that turns with another one, about that one's joint.</summary>
    public void PartAbout(Vector2 joint, float turn, Sprite? picture, Vector2 place = default) =>
        Within(Matrix3x2.CreateRotation(float.DegreesToRadians(turn), joint)).Part(picture, place);

    /// <summary>Tells how much is left to do: a cream badge in the lower right corner, wherever it is told.</summary>
    /// <param name="number">Hits, pieces or moves.</param>
    /// <param name="cells">The columns and rows of what it stands on; none: one cell.</param>
    /// <param name="swell">How much larger it is for a moment.</param>
    /// <param name="colour">The colour that it waits for: the number is written in a dark hue of it.</param>
    public void Left(int number, Vector2? cells = null, float swell = 0, PieceColour colour = PieceColour.None)
    {
        var place = (cells ?? Vector2.One) / 2 * new Vector2(1, -1) + new Vector2(-BadgeSize, BadgeSize) * 0.52f;
        var size = 1 + swell;
        Part(stage.Picture("blocks/left"), place, BadgeSize * size);
        Write("blocks/left-?", number, place, (number > 9 ? 0.54f : 0.74f) * size, PieceLooks.Inks[(int)colour]);
    }

    /// <summary>Writes a number around a place, white in a dark rim.</summary>
    public void Number(int number, Vector2 place = default, float scale = 1) =>
        Write("blocks/digit-?", number, place, scale);

    private void Write(string digit, int number, Vector2 place, float scale, Colour? ink = null)
    {
        number = Math.Max(0, number);
        var digits = 1;
        for (var rest = number / 10; rest > 0; rest /= 10)
            digits++;
        for (var i = 0; i < digits; i++, number /= 10)
        {
            var across = ((digits - 1) / 2f - i) * DigitStep * scale;
            Part(stage.Picture(digit, number % 10), place + new Vector2(across, 0), scale * DigitHeight, tint: ink);
        }
    }
}
