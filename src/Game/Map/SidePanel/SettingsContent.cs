using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Settings;

namespace Marrowbloom.Game.Map.SidePanel;

/// <summary>The <see cref="SettingsPage"/> in the side panel.</summary>
public sealed class SettingsContent() : SidePage("txtSettings"), INamedWindow
{
    public static string ScreenName => "settings-screen-content";

    protected override void BuildPage(UiRect room)
    {
        var (page, column) = (new SettingsPage(OnExitEpisode, Close_Restart), AddColumn(room));
        page.AddPlayer(column);
        SettingsPage.AddSwitches(column);
        page.AddDoors(column);
        SettingsPage.AddVersion(column);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Listen(UserProfile.OnDataChanged, Rebuild);
    }

    private void OnExitEpisode()
    {
        Close_Restart();
        StackManager.Instance.Find<EpisodeScreen>()?.GoBack();
    }
}
