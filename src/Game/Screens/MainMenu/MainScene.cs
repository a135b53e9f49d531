using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Windows;

namespace Marrowbloom.Game.Screens.MainMenu;

/// <summary>The first screen, below all others. Play leads to the map, or at first straight into level 1.</summary>
public sealed partial class MainScene : Window
{
    private bool _isLeaving;

    public override bool IsScreen => true;

    public override bool IsKept => true;

    /// <summary>The menu never closes: the back key asks whether to leave the game.</summary>
    public override bool OnBackButton()
    {
        StackManager.Instance.SpawnUIScreen("QuitConfirm-Game");
        return false;
    }

    protected override void OnShown()
    {
        _isLeaving = false;
        After(0.2, () => UIAudioController.Instance.PlayMusic("MainManuBG"), "music");
    }

    private void OnPlayButtonPressed()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        var playsFirstLevel = AppPreferences.FirstLevelOnLaunch.Value == 0;
        AppPreferences.FirstLevelOnLaunch.Value = playsFirstLevel ? 1 : 2;
        if (playsFirstLevel)
            StackManager.Instance.SpawnUIScreen("GamePlay", loadTime: 0.7);
        else
            StackManager.Instance.SpawnUIScreen("EpisodeScreen", loadTime: 2);
    }
}
