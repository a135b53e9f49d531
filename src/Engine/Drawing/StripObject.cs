using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// A band along points, such as a bolt, a wire or a trail. The picture is laid along it from left to right.
/// </summary>
public class StripObject : GameObject
{
    public StripObject(GameObject parent, string picture = "")
        : base(parent, picture)
    {
        if (picture.Length > 0)
            Sprite = Host.Assets.Sprite(picture);
    }

    /// <summary>None: a plain band in its tint.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>In the object's own units; change them at any time.</summary>
    public List<Vector2> Points { get; } = [];

    public float StartWidth { get; set; } = 0.2f;

    public float EndWidth { get; set; } = 0.2f;

    /// <summary>Share of full opacity at the first point; it grows to 1 at the last.</summary>
    public float StartAlpha { get; set; } = 1;

    /// <summary>Adds its colours to what is behind it.</summary>
    public bool IsLight { get; set; }

    protected internal override void Draw(Painter painter)
    {
        var length = 0f;
        for (var i = 1; i < Points.Count; i++)
            length += Vector2.Distance(Points[i - 1], Points[i]);
        if (length <= 0)
            return;

        TexturePage page = Sprite is null ? Host.Fonts.Page : Sprite.Page;
        var before = CutAt(0, 0, painter);
        var way = 0f;
        for (var i = 1; i < Points.Count; i++)
        {
            way += Vector2.Distance(Points[i - 1], Points[i]);
            var next = CutAt(i, way / length, painter);
            painter.Quad(page, before.Left, next.Left, next.Right, before.Right);
            if (Sprite is null)
            {
                painter.Quad(page, before.SoftLeft, next.SoftLeft, next.Left, before.Left);
                painter.Quad(page, before.Right, next.Right, next.SoftRight, before.SoftRight);
            }

            before = next;
        }
    }

    private Cut CutAt(int i, float share, Painter painter)
    {
        var along = Points[Math.Min(i + 1, Points.Count - 1)] - Points[Math.Max(i - 1, 0)];
        var side = along == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(new Vector2(-along.Y, along.X));
        var half = float.Lerp(StartWidth, EndWidth, share) / 2;
        var (start, end) = Sprite is null
            ? (Host.Fonts.Page.White, Host.Fonts.Page.White)
            : (Sprite.TextureStart, Sprite.TextureEnd);
        var soft = Sprite is null ? side * MathF.Min(half, 0.5f / painter.PixelsPerUnit) : Vector2.Zero;
        var shade = painter.Shade(Tint with { A = Tint.A * float.Lerp(StartAlpha, 1, share) }, IsLight);
        var x = float.Lerp(start.X, end.X, share);
        side *= half;
        return new(
            new Vertex(Points[i] + side + soft, new(x, start.Y), 0),
            new Vertex(Points[i] + side - soft, new(x, start.Y), shade),
            new Vertex(Points[i] - side + soft, new(x, end.Y), shade),
            new Vertex(Points[i] - side - soft, new(x, end.Y), 0));
    }

    /// <summary>Across the band. A picture has soft sides of its own, a plain band fades over a pixel.</summary>
    private readonly record struct Cut(Vertex SoftLeft, Vertex Left, Vertex Right, Vertex SoftRight);
}
