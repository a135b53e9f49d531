using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Draws nothing, but has the pages of pictures made ready that will be drawn soon.</summary>
public sealed class UiExpected(GameObject parent) : UiRect(parent)
{
    public Sprite[] Pictures { get; set; } = [];

    protected internal override void Draw(Painter painter)
    {
        foreach (var picture in Pictures)
            painter.Expect(picture.Page);
    }
}
