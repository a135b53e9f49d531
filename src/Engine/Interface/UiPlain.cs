using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>A plain area in its <see cref="GameObject.Tint"/>, such as the dark behind a window.</summary>
public class UiPlain(GameObject parent, string name = "") : UiRect(parent, name)
{
    /// <summary>How much of its colour is left at its foot, from 0 to 1.</summary>
    public float FootAlpha { get; set; } = 1;

    protected internal override void Draw(Painter painter)
    {
        var (white, box) = (Host.Fonts.Page.White, Box);
        var (top, foot) = (painter.Shade(Tint), painter.Shade(Tint with { A = Tint.A * FootAlpha }));
        painter.Quad(
            Host.Fonts.Page,
            new Vertex(new(box.Least.X, box.Most.Y), white, top),
            new Vertex(box.Most, white, top),
            new Vertex(new(box.Most.X, box.Least.Y), white, foot),
            new Vertex(box.Least, white, foot));
    }
}
