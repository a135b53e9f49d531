using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Quit;

namespace Marrowbloom.Game.Screens.Pause;

/// <summary>The level rests. A tap beside the panel, where the pause button is, plays on like the main button.</summary>
public sealed class GamePaused : Window
{
    public const string ScreenName = "GamePauseScreen";

    private readonly LevelFlow? _level = LevelFlow.Running;
    private bool _isQuitPressed;

    protected override void Build(UiRect root)
    {
        var title = Texts.Get("txt_level").Replace($" {Texts.Placeholder}", $": {UserProfile.CurrentLevel}", StringComparison.Ordinal);
        var panel = new LevelPanel(root, IsPortrait ? new(Panel.Width, 700) : new(1180, 460), title);
        panel.Add<TapArea>();
        var sound = new SwitchRow(panel, "txtSound", "ui/speaker", AudioManager.Instance.SoundStatus);
        var music = new SwitchRow(panel, "txtMusic", "ui/note", AudioManager.Instance.MusicStatus);
        var leave = new TextButton(panel, ButtonLook.Blue, Texts.Get("txtLeave"), OnExit, new(300, 100));
        var resume = new TextButton(panel, ButtonLook.Green, Texts.Get("txtContinue"), Close, TextButton.Main);
        if (IsPortrait)
        {
            sound.Place(At.Top, 0, -172);
            music.Place(At.Top, 0, -306);
            leave.Place(At.Bottom, 0, 236);
            resume.Place(At.Bottom, 0, Panel.MainButtonHeight);
        }
        else
        {
            sound.Place(At.Top, -278, -190);
            music.Place(At.Top, 278, -190);
            leave.Place(At.Bottom, -278, Panel.MainButtonHeight);
            resume.Place(At.Bottom, 278, Panel.MainButtonHeight);
        }
    }

    protected override void OnOpening() => _level?.Pause();

    protected override void OnShown() => Listen(Object.Get<TapArea>()!.Clicked, Close);

    protected override void OnClosed()
    {
        if (!_isQuitPressed)
            _level?.ResumeGame();
    }

    private void OnExit()
    {
        _isQuitPressed = true;
        Close();
        StackManager.Instance.SpawnUIScreen(QuitConfirmLevel.ScreenName);
    }
}
