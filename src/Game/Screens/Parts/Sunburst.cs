using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// Rays that turn slowly behind what was won. They are shapes and no picture, so they are sharp at any size.
/// </summary>
public sealed class Sunburst(GameObject parent, float radius) : UiRect(parent, "Sunburst")
{
    private const int Rays = 16;
    private const float Step = MathF.Tau / Rays;
    private const float RadiansPerSecond = 0.1f;

    // colours from the hub outwards, each at its share of the radius
    private static readonly (float At, Colour Colour)[] Dusk =
        [(0, Colour.Hex("#D878D8E6")), (0.45f, Colour.Hex("#B058C8A0")), (1, Colour.Hex("#8840B800"))];

    private static readonly (float At, Colour Colour)[] Day =
        [(0, Colour.Hex("#FFF0C0E0")), (0.4f, Colour.Hex("#FFD2B890")), (1, Colour.Hex("#FFB8C800"))];

    private static readonly (float At, Colour Colour)[] Hub =
        [(0, Colour.Hex("#FFF6D8")), (0.06f, Colour.Hex("#FFEEC8D8")), (0.24f, Colour.Hex("#FFE0C000"))];

    private UiRect? _follows;

    /// <summary>Puts a burst behind all of a window, with its hub on a part wherever that goes.</summary>
    public static Sunburst Behind(UiRect root, UiRect part)
    {
        var burst = new Sunburst(root, 820) { _follows = part };
        burst.SetSiblingIndex(0);
        return burst;
    }

    protected override bool MovesForEver => true;

    protected override void Draw(Painter painter)
    {
        var hub = _follows is null ? Vector2.Zero : ToLocal(_follows.WorldPosition);
        var turn = (float)(Host.Clock.Game * RadiansPerSecond % Step);
        for (var half = 0; half < 2 * Rays; half++)
            Wedge(painter, hub, Dusk, Way(half * Step / 2), Way((half + 1) * Step / 2));

        // an edge fades over a pixel and a half, which hides its steps
        var soft = 1.5f / painter.PixelsPerUnit;
        for (var ray = 0; ray < Rays; ray++)
        {
            var (from, to) = (Way(turn + ray * Step), Way(turn + (ray + 0.5f) * Step));
            Wedge(painter, hub, Day, from, to);
            Wedge(painter, hub, Day, from, from, new Vector2(from.Y, -from.X) * soft);
            Wedge(painter, hub, Day, to, to, new Vector2(-to.Y, to.X) * soft);
        }

        for (var half = 0; half < 2 * Rays; half++)
            Wedge(painter, hub, Hub, Way(half * Step / 2), Way((half + 1) * Step / 2));
    }

    private static Vector2 Way(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));

    /// <summary>Fills the angle between two ways; with a fringe, the second side is moved by it and clear.</summary>
    private void Wedge(
        Painter painter, Vector2 hub, (float At, Colour Colour)[] rings, Vector2 from, Vector2 to,
        Vector2? fringe = null)
    {
        var (page, white) = Host.Fonts.White;
        var side = hub + fringe.GetValueOrDefault();
        for (var i = 1; i < rings.Length; i++)
        {
            var (near, far) = (rings[i - 1].At * radius, rings[i].At * radius);
            var (inner, outer) = (painter.Shade(rings[i - 1].Colour), painter.Shade(rings[i].Colour));
            painter.Quad(
                page,
                new Vertex(hub + from * near, white, inner),
                new Vertex(hub + from * far, white, outer),
                new Vertex(side + to * far, white, fringe is null ? outer : 0),
                new Vertex(side + to * near, white, fringe is null ? inner : 0));
        }
    }
}
