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
        var (start, end) = (picture.TextureStart, picture.TextureEnd);
        painter.Quad(
            picture.Page,
            new Vertex(from + side, start, fromShade),
            new Vertex(to + side, new(end.X, start.Y), toShade),
            new Vertex(to - side, end, toShade),
            new Vertex(from - side, new(start.X, end.Y), fromShade));
    }
}
