using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>A plain area in its <see cref="GameObject.Tint"/>, such as the dark behind a window.</summary>
public class UiPlain(GameObject parent, string name = "") : UiRect(parent, name)
{
    protected internal override void Draw(Painter painter)
    {
        var page = Host.Fonts.Page;
        painter.Rectangle(page, Box, page.White, page.White, painter.Shade(Tint));
    }
}
