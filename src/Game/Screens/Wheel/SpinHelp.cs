using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Wheel;

/// <summary>Tells how the wheel of extra moves works.</summary>
public sealed class SpinHelp : Window
{
    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 640), Texts.Get("txtWinMoves"));
        Motion.AddPop(new UiImage(panel, "icons/spin") { Size = new(160) }.Place(At.Top, 0, -176));
        new Label(panel, Texts.Get("txtSpinHelp"), Ink.Message, new(Panel.ContentWidth, 190), isLong: true)
            .Place(At.Top, 0, -364);
        new TextButton(panel, ButtonLook.Green, Texts.Get("ok"), Close, TextButton.Main)
            .Place(At.Bottom, 0, Panel.MainButtonHeight);
    }
}
