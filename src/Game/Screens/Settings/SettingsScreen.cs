using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Quit;

namespace Marrowbloom.Game.Screens.Settings;

/// <summary>The <see cref="SettingsPage"/> as a window of its own.</summary>
public sealed class SettingsScreen : PausingWindow, INamedWindow
{
    public static string ScreenName => "Settings";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtSettings"));
        var page = new SettingsPage(OnExitButtonPressed);
        page.AddPlayer(sheet.About);
        SettingsPage.AddSwitches(sheet.Choices);
        page.AddDoors(sheet.IsWide ? sheet.About : sheet.Choices);
        SettingsPage.AddVersion(sheet.Choices);
    }

    protected override void OnShown() => Listen(UserProfile.OnDataChanged, Rebuild);

    private void OnExitButtonPressed()
    {
        Close();
        if (Flow is not null)
            StackManager.Instance.SpawnUIScreen<QuitConfirmLevel>();
        else
            StackManager.Instance.PeekScreen()?.GoBack();
    }
}
