using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>Asks whether to leave the game.</summary>
public sealed class QuitConfirmGame : Window
{
    public const string ScreenName = "QuitConfirm-Game";

    protected override void Build(UiRect root)
    {
        var panel = new Panel(root, new(Panel.Width, 510), Texts.Get("txtQuitTitle"));
        var text = new Label(panel, Texts.Get("txtQuitGame"), Ink.Message, new(Panel.ContentWidth, 130), isLong: true);
        text.Place(At.Top, 0, -165);
        new TextButton(panel, ButtonLook.Blue, Texts.Get("txtLeave"), OnQuit, new(250, 90)).Place(At.Bottom, 0, 222);
        TextButton.AddMain(panel, "txtStay", Close);
    }

    private void OnQuit()
    {
        Host.Root.After(0.5, Host.Shell.CloseWindow);
        Close();
    }
}
