using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// A picture in the interface, as large as it was drawn unless a size is set. One with fixed edges is stretched between
/// them. Without a picture it draws nothing.
/// </summary>
public class UiImage : UiRect
{
    public UiImage(GameObject parent, string picture = "")
        : base(parent, picture)
    {
        if (picture.Length > 0)
            Sprite = Host.Assets.Sprite(picture);
        Delta = Sprite?.Size ?? Vector2.Zero;
    }

    public Sprite? Sprite { get; set; }

    /// <summary>The share of the picture that is seen, from <see cref="FillFrom"/> on.</summary>
    public float FillShare { get; set; } = 1;

    public Side FillFrom { get; set; }

    /// <summary>Brightens the picture by this share of itself.</summary>
    public float Brightening { get; set; }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is null || FillShare <= 0)
            return;
        if (FillShare >= 1)
        {
            DrawWhole(painter, Sprite);
            return;
        }

        var before = painter.ClipWithin(FilledPart());
        DrawWhole(painter, Sprite);
        painter.ClipTo(before);
    }

    private void DrawWhole(Painter painter, Sprite sprite)
    {
        DrawShaded(painter, sprite, painter.Shade(Tint));
        if (Brightening > 0)
            DrawShaded(painter, sprite, painter.Shade(Tint.WithAlpha(Tint.A * Brightening), isLight: true));
    }

    private void DrawShaded(Painter painter, Sprite sprite, uint shade)
    {
        if (sprite.Slice is { } edges && Size != sprite.Size)
            painter.Stretched(sprite, edges, Box, shade);
        else
            painter.Picture(sprite, Box, shade);
    }

    private Box FilledPart()
    {
        var box = Box;
        var part = box.Size * FillShare;
        return FillFrom switch
        {
            Side.Left => box with { Most = new(box.Least.X + part.X, box.Most.Y) },
            Side.Right => box with { Least = new(box.Most.X - part.X, box.Least.Y) },
            Side.Bottom => box with { Most = new(box.Most.X, box.Least.Y + part.Y) },
            _ => box with { Least = new(box.Least.X, box.Most.Y - part.Y) },
        };
    }
}
