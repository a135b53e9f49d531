using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Quit;
using Marrowbloom.Game.Screens.Settings;

namespace Marrowbloom.Game.Screens.Pause;

/// <summary>
/// The level rests. A tap beside the panel, where the pause button is, plays on like the main button.
/// </summary>
public sealed class GamePaused : Window
{
    public const string ScreenName = "GamePauseScreen";

    private readonly LevelFlow? _level = LevelFlow.Running;
    private bool _isQuitPressed;

    protected override void Build(UiRect root)
    {
        var title = Texts.Get("txt_level")
            .Replace($" {Texts.Placeholder}", $": {UserProfile.CurrentLevel}", StringComparison.Ordinal);
        var sheet = Sheet.OfLevel(root, title);
        sheet.Add<TapArea>();
        if (_level?.Objectives is { Count: > 0 } goals)
        {
            _ = new RewardRow(
                sheet.IsWide ? sheet.Choices : sheet.About,
                Panel.ContentWidth,
                [.. goals.Select(goal => (goal.Icon, goal.Left > 0 ? Numbers.Narrow(goal.Left) : null))]);
        }

        PlayerSwitches.AddTo(sheet.About);
        sheet.Choices.Other("txtLeave", OnExit);
        sheet.Choices.Main("txtContinue", Close);
    }

    protected override void OnOpening()
    {
        Host.Sound.Play("GamePlaySetting_Button_sound");
        _level?.Pause();
    }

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
