using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.InLevel;

/// <summary>Tells that no shuffle could help this board. The power was not spent.</summary>
public sealed class WrongPower : Window
{
    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 600), Texts.Get("txt_pwrPurchseTitle3"));
        Motion.AddPop(new UiImage(panel, "icons/reward-shuffle") { Size = new(130) }.Place(At.Top, 0, -160));
        new Label(panel, Texts.Get("txtNoShuffle"), Ink.Message, new(Panel.ContentWidth, 170), isLong: true)
            .Place(At.Top, 0, -322);
        new TextButton(panel, ButtonLook.Green, Texts.Get("ok"), Close, TextButton.Main)
            .Place(At.Bottom, 0, Panel.MainButtonHeight);
    }
}
