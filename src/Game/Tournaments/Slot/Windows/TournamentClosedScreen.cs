using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>The final list of a tournament without a prize. With it the tournament is gone.</summary>
public sealed class TournamentClosedScreen(TournamentController tournament) : ClosedRankingWindow
{
    protected override string Title => Texts.Get(tournament.Kind.TitleId);

    protected override string Message => tournament.Kind.IsStar ? base.Message : Texts.Get("txtGiftEventClose2");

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
