using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A window's title on its ribbon, which is violet for a hard level.</summary>
public sealed class TitleRibbon : UiImage
{
    public const float Width = 470;

    public TitleRibbon(GameObject parent, string title, bool isHard = false)
        : base(parent, isHard ? "ui/ribbon-hard" : "ui/ribbon")
    {
        Size = new(Width, 124);
        _ = new Label(this, title, isHard ? Ink.HardTitle : Ink.WindowTitle, new(340, 88)) { Position = new(0, 15) };
    }
}
