using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>The final list of a prize tournament without a prize. With it the tournament is gone.</summary>
public sealed class GameOnTournamentCloseScreen : ClosedRankingWindow, INamedWindow
{
    public static string ScreenName => "GameOnTournamentCloseScreen";

    protected override string Title => Texts.Get("txtPrizeTournament");

    private static GameOnController Client => GameOnController.Instance;

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        TellOfSilenceAfter(10);
        Client.GetLeaderboardDetails().Watch(list =>
        {
            if (IsAlive && list.IsOk)
                Show(list.Value.Count > 0 ? list.Value : Ranks.Of([new("", Client.Score, IsOwn: true)]));
        });
    }

    protected override void OnClosed()
    {
        if (Client.Phase == GameOnPhase.Closed)
            Client.ResetTournamentData();
    }
}
