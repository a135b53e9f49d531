using System.Numerics;
using Marrowbloom.Engine.Drawing;

namespace Marrowbloom.Engine.Scene;

public partial class GameObject
{
    private const float RadiansPerDegree = MathF.PI / 180;

    /// <summary>Place in the parent's units; on interface rectangles the place of the pivot from the anchors.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Local depth; smaller is nearer to the viewer. Orders what is drawn, moves nothing.</summary>
    public float Depth { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Turn { get; set; }

    /// <summary>Share of full opacity, for the object and all below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Colours what the object itself draws, not what is below it.</summary>
    public Colour Tint { get; set; } = Colour.White;

    /// <summary>What punches and shakes add to place, turn and scale while they last.</summary>
    internal Vector2 ShakeOffset { get; set; }

    internal float ShakeTurn { get; set; }

    internal Vector2 PunchScale { get; set; }

    public float WorldDepth => Depth + (Parent?.WorldDepth ?? 0);

    public Vector2 WorldPosition
    {
        get => Parent is null ? LocalPlace : Vector2.Transform(LocalPlace, Parent.WorldMatrix);
        set => Position += (Parent?.ToLocal(value) ?? value) - LocalPlace;
    }

    /// <summary>Where <see cref="Position"/> leads to in the parent's units.</summary>
    protected internal virtual Vector2 LocalPlace => Position;

    /// <summary>What one unit of the object is in the parent's units.</summary>
    protected internal virtual Vector2 LocalScale => Scale;

    public Matrix3x2 LocalMatrix => Matrix(LocalPlace, Turn, LocalScale);

    /// <summary>Where the object is drawn: shakes and punches move the picture, not what a tap hits.</summary>
    internal Matrix3x2 PictureMatrix =>
        Matrix(LocalPlace + ShakeOffset, Turn + ShakeTurn, LocalScale * (Vector2.One + PunchScale));

    public Matrix3x2 WorldMatrix => Parent is null ? LocalMatrix : LocalMatrix * Parent.WorldMatrix;

    /// <summary>A point of this object's own units, in the world.</summary>
    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, WorldMatrix);

    /// <summary>A point of the world, in this object's own units.</summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(WorldMatrix, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    private static Matrix3x2 Matrix(Vector2 place, float turn, Vector2 scale)
    {
        if (turn == 0)
            return new Matrix3x2(scale.X, 0, 0, scale.Y, place.X, place.Y);
        var (sin, cos) = MathF.SinCos(turn * RadiansPerDegree);
        return new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, place.X, place.Y);
    }
}
