using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Quit;

namespace Marrowbloom.Game.Screens.MainMenu;

/// <summary>The first screen, below all others. Play leads to the map, or at first straight into level 1.</summary>
public sealed partial class MainScene : Window, INamedWindow
{
    private const double TurningTime = 2;

    private Orientation _orientation;
    private bool _playButtonPressed;

    public static string ScreenName => "MainMenu";

    public override bool IsScreen => true;

    public override bool IsKept => true;

    /// <summary>Play was pressed in this run: the menu asks nothing any more.</summary>
    public bool WasLeft => _playButtonPressed;

    /// <summary>The menu never closes: the back key asks whether to leave the game.</summary>
    public override bool OnBackButton()
    {
        StackManager.Instance.SpawnUIScreen<QuitConfirmGame>();
        return false;
    }

    protected override void OnShown()
    {
        // a task, which ends where the menu shows only for the moment between the first level and the map
        Run(PlayMusic());
        _orientation = OrientationDetector.CurrentOrientation;
        Listen(Host.View.Changed, CoverTurning);
    }

    private static IEnumerator<Wait> PlayMusic()
    {
        yield return Wait.Seconds(0.2);
        UIAudioController.Instance.EnableBGSoundForUI("MainManuBG");
    }

    // from upright to wide everything takes a new place
    private void CoverTurning()
    {
        if (_orientation == OrientationDetector.CurrentOrientation)
            return;
        _orientation = OrientationDetector.CurrentOrientation;
        GameUIController.Instance.ShowLoading(TurningTime, fadesIn: true);
    }

    private void OnPlayButtonPressed()
    {
        _playButtonPressed = true;
        var isFirstTime = AppPreferences.FirstLevelOnLaunch.Value == 0 && UserProfile.LastUnlokedLevel == 1;
        AppPreferences.FirstLevelOnLaunch.Value = isFirstTime ? 1 : 2;
        if (isFirstTime || LevelExit.SkipsMap)
            LevelOpening.SpawnGameplay(LevelExit.SkipsMap ? UserProfile.CurrentLevel : 1, loadTime: 0.7);
        else
            StackManager.Instance.Open<IMapScreen>(loadTime: 2);
    }
}
