using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A window's title on its ribbon.</summary>
public sealed class TitleRibbon : UiImage
{
    public TitleRibbon(GameObject parent, string title, string picture)
        : base(parent, picture)
    {
        Size = new(470, 124);
        _ = new Label(this, title, Ink.WindowTitle, new(340, 88)) { Position = new(0, 15) };
    }
}
