using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>Asks for patience between the end of the prize tournament and its result, and gives way to that.</summary>
public sealed class GameOnTournamentCalculatingResult : Window, INamedWindow
{
    public static string ScreenName => "GameOnTournamentCalculatingResult";

    protected override void Build(UiRect root)
    {
        var sheet = new Sheet(root, Texts.Get("txtPrizeTournament"));
        sheet.About.Shining(GameOnController.Picture, 220);
        sheet.Choices.Text(Texts.Get("txtTournamentOverDesc", 10));
        sheet.Choices.Main("ok", Close);
    }

    protected override void OnShown() => Listen(GameOnController.Instance.Changed, () =>
    {
        if (GameOnController.Instance.Phase != GameOnPhase.RewardWaiting)
            After(0.3, Close);
    });
}
