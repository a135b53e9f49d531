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
public sealed class GamePaused : PausingWindow, INamedWindow
{
    private bool _isQuitPressed;

    public static string ScreenName => "GamePauseScreen";

    protected override bool ResumesPlay => !_isQuitPressed;

    protected override void Build(UiRect root)
    {
        var sheet = Sheet.OfLevel(root, Texts.Get("txt_level").Replace(
            " " + Texts.Placeholder, $": {UserProfile.CurrentLevel}", StringComparison.Ordinal));
        sheet.Add<TapArea>();
        if (Flow?.Objectives is { Count: > 0 } goals)
            RewardRow.AddGoals(sheet.IsWide ? sheet.Choices : sheet.About, goals);
        PlayerSwitches.AddTo(sheet.About);
        sheet.Choices.Other("txtLeave", OnExit);
        sheet.Choices.Main("txtContinue", Close);
    }

    protected override void OnOpening()
    {
        Host.Sound.Play("GamePlaySetting_Button_sound");
        base.OnOpening();
    }

    protected override void OnShown() => Listen(Object.Get<TapArea>()!.Clicked, Close);

    private void OnExit()
    {
        _isQuitPressed = true;
        Close();
        StackManager.Instance.SpawnUIScreen<QuitConfirmLevel>();
    }
}
