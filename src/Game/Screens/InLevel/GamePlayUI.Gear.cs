using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Settings;

namespace Marrowbloom.Game.Screens.InLevel;

// A development build has the map's gear in a level, too. The level rests while it is folded out.
public sealed partial class GamePlayUI
{
    private SettingsPanel? _gear;

    private void AddGear()
    {
        if (!Constants.DevelopmentBuild)
            return;
        _gear?.DeactivateSettingsPanel();
        _gear?.Destroy();
        _gear = new SettingsPanel(Object, () => StackManager.Instance.SpawnUIScreen<QuitConfirmLevel>())
        {
            Position = new(18, 14), // clear of the pause button
            FoldsForSettings = true,
            MayOpen = () => Level is { Input.IsOpen: true, PanelPowers.Armed: null, IsTaught: false },
        };
        _gear.Toggled.Connect(_gear, isOpen =>
        {
            if (isOpen)
                _flow!.Pause();
            else
                _flow!.ResumeGame();
        });
    }
}
