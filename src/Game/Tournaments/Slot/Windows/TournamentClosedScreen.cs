using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>The final list of a tournament without a prize. With it the tournament is gone.</summary>
public sealed class TournamentClosedScreen(TournamentController tournament) : RankingWindow
{
    protected override string Title => Texts.Get(tournament.Kind.TitleId);

    protected override float UprightHeight => 540;

    protected override void AddAbout(Sheet sheet) => sheet.AddClosedNotice();

    protected override void AddButtons(SheetColumn column) => column.Main("ok", Close);

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        Show(tournament.Players);
    }

    protected override void OnClosed()
    {
        if (tournament.DoShowCloseScreen)
            tournament.ResetTournamentData();
    }
}
