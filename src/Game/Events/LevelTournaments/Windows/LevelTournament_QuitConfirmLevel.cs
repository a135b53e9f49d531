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
public sealed class LevelTournament_QuitConfirmLevel : PausingWindow, INamedWindow
{
    private bool _isQuittingGame;

    public static string ScreenName => "LevelTournament_QuitConfirmLevel";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtQuitTitle"));
        if (LifeController.Instance.IsInfiniteTimer)
            sheet.About.Picture("ui/heart-infinite", 110);
        else
            _ = new CountedPicture(sheet.About.Stage(new(120)), "ui/heart-full", 120, "-1");
        sheet.About.Text(Texts.Get("msg_quitConfirm"), mostHeight: 170);
        if (TournamentManager.Instance.Entered == TournamentKind.Five)
            _ = new LevelStrip(sheet.Choices, UserProfile.CurrentLevel);
        sheet.Choices.Other("txtLeave", OnQuit);
        sheet.Choices.Main("txtStay", Close);
    }

    protected override void OnClosed()
    {
        if (_isQuittingGame)
            Flow?.OnLevelQuit();
        else
            base.OnClosed();
    }

    private void OnQuit()
    {
        _isQuittingGame = true;
        Close();
    }
}
