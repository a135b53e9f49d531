using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>Asks whether to leave the game.</summary>
public sealed class QuitConfirmGame : Window, INamedWindow
{
    public static string ScreenName => "QuitConfirm-Game";

    protected override void Build(UiRect root)
    {
        var column = new Sheet(root, Texts.Get("txtQuitTitle")).About;
        column.Marlo("sad", 170);
        column.Text(Texts.Get("txtQuitGame"), mostHeight: 130);
        column.Other("txtLeave", OnQuit);
        column.Main("txtStay", Close);
    }

    private void OnQuit()
    {
        Host.Root.After(0.5, Host.Shell.CloseWindow);
        Close();
    }
}
