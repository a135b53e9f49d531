using System.Numerics;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Drawing;

/// <summary>
/// A picture in the world, such as a piece or a cell. It turns and grows about the pivot that its artist chose.
/// </summary>
public class SpriteObject : GameObject
{
    /// <summary>Units of a picture that are one unit of the world: a board cell is drawn 128 wide.</summary>
    public const float PictureUnits = 128;

    public SpriteObject(GameObject parent, string picture = "")
        : base(parent, picture)
    {
        if (picture.Length > 0)
            Sprite = Host.Assets.Sprite(picture);
    }

    public Sprite? Sprite { get; set; }

    /// <summary>Size in the object's units; none: as it was drawn.</summary>
    public Vector2? Size { get; set; }

    /// <summary>Mirrored, left for right.</summary>
    public bool IsFlipped { get; set; }

    /// <summary>Adds its colours to what is behind it, as glows and sparks do.</summary>
    public bool IsLight { get; set; }

    protected internal override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite)
            return;
        var scale = Size is { } size ? size / sprite.Size : new Vector2(1 / PictureUnits);
        if (IsFlipped)
            scale.X = -scale.X;
        painter.Picture(sprite, scale, painter.Shade(Tint, IsLight));
    }
}
