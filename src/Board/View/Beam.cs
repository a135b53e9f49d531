using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Board.View;

/// <summary>Lays a picture along a line, fading from one end to the other.</summary>
public static class Beam
{
    public static void Draw(
        Painter painter, Sprite picture, Vector2 from, Vector2 to, float width, uint fromShade, uint toShade)
    {
        var along = to - from;
        if (along == Vector2.Zero)
            return;
        var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * (width / 2);
        Draw(painter, picture, from, side, to, side, fromShade, toShade);
    }

    /// <summary>The same with ends cut aslant, so that several make one bent line.</summary>
    /// <param name="painter">Draws it.</param>
    /// <param name="picture">What is laid along the line.</param>
    /// <param name="from">The middle of its first end.</param>
    /// <param name="fromSide">From there to the picture's upper corner.</param>
    /// <param name="to">The middle of its last end.</param>
    /// <param name="toSide">From there to the picture's upper corner.</param>
    /// <param name="fromShade">Its colour at the first end.</param>
    /// <param name="toShade">Its colour at the last end.</param>
    public static void Draw(
        Painter painter,
        Sprite picture,
        Vector2 from,
        Vector2 fromSide,
        Vector2 to,
        Vector2 toSide,
        uint fromShade,
        uint toShade)
    {
        var (start, end) = (picture.TextureStart, picture.TextureEnd);
        painter.Quad(
            picture.Page,
            new Vertex(from + fromSide, start, fromShade),
            new Vertex(to + toSide, new(end.X, start.Y), toShade),
            new Vertex(to - toSide, end, toShade),
            new Vertex(from - fromSide, new(start.X, end.Y), fromShade));
    }
}
