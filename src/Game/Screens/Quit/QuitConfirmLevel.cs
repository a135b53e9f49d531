using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Screens.Quit;

/// <summary>Asks whether to give up the level, and shows what is still to do and what else would be lost.</summary>
public sealed class QuitConfirmLevel : Window
{
    public const string ScreenName = "QuitConfirm-Level";

    private readonly LevelFlow? _level = LevelFlow.Running;
    private bool _isQuittingGame;

    protected override void Build(UiRect root)
    {
        var stakes = _level is null ? [] : EventStakes.Instance.Of(_level.Level);
        var size = IsPortrait ? new(Panel.Width, stakes.Count > 0 ? 850 : 720) : new Vector2(1130, stakes.Count > 0 ? 580 : 470);
        var panel = new Panel(root, size, Texts.Get("txtQuitTitle"));
        var (about, choices) = panel.Split(aboutHeight: stakes.Count > 0 ? 460 : 330);
        var text = Texts.Get("msg_quitConfirm") + (stakes.Count > 0 ? " " + Texts.Get("txtLoseProgress") : "");
        new Label(about, text, Ink.Message, new(Panel.ContentWidth, 170), isLong: true).Place(At.Top, 0, IsPortrait ? -85 : -92);
        new RewardRow(about, Panel.ContentWidth, _level?.Unmet ?? []).Place(At.Top, 0, IsPortrait ? -250 : -260);
        if (stakes.Count > 0)
            new RewardRow(about, Panel.ContentWidth, stakes).Place(At.Top, 0, IsPortrait ? -384 : -394);
        new TextButton(choices, ButtonLook.Blue, Texts.Get("txtLeave"), OnQuit, new(300, 100))
            .Place(IsPortrait ? At.Bottom : At.Middle, 0, IsPortrait ? 236 : 90);
        new TextButton(choices, ButtonLook.Green, Texts.Get("txtStay"), Close, TextButton.Main)
            .Place(IsPortrait ? At.Bottom : At.Middle, 0, IsPortrait ? Panel.MainButtonHeight : -50);
    }

    protected override void OnOpening() => _level?.Pause();

    protected override void OnClosed()
    {
        if (!_isQuittingGame)
            _level?.ResumeGame();
    }

    private void OnQuit()
    {
        _isQuittingGame = true;
        Close();
        _level?.OnLevelQuit();
    }
}
