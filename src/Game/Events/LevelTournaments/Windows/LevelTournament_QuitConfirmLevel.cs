using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments.Windows;

/// <summary>
/// A shorter question before leaving a tournament's level. The pause window opens the usual one, which shows more.
/// </summary>
public sealed class LevelTournament_QuitConfirmLevel : Window
{
    public const string ScreenName = "LevelTournament_QuitConfirmLevel";

    private readonly LevelFlow? _level = LevelFlow.Running;
    private bool _isQuittingGame;

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtQuitTitle"));
        sheet.About.Picture(LifeController.Instance.IsInfiniteTimer ? "ui/heart-infinite" : "ui/heart-full", 110);
        sheet.About.Text(Texts.Get("msg_quitConfirm"), mostHeight: 170);
        if (TournamentManager.Instance.Entered == TournamentKind.Five)
            _ = new LevelStrip(sheet.Choices, UserProfile.CurrentLevel);
        sheet.Choices.Other("txtLeave", OnQuit);
        sheet.Choices.Main("txtStay", Close);
    }

    protected override void OnOpening() => _level?.Pause();

    protected override void OnClosed()
    {
        if (_isQuittingGame)
            _level?.OnLevelQuit();
        else
            _level?.ResumeGame();
    }

    private void OnQuit()
    {
        _isQuittingGame = true;
        Close();
    }
}
