using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>
/// The ranking of the player's match below the best prizes. After a win it leads to the player's own.
/// </summary>
public sealed class GameOnLeaderBoardController : RankingWindow, INamedWindow
{
    public static string ScreenName => "GameOnTournamentLeaderBoardNew";

    protected override string Title => Texts.Get("txtPrizeTournament");

    protected override bool HasPrizes => Client is not { Phase: GameOnPhase.Won, Awarded: [] };

    protected override float UprightHeight => Client.Phase == GameOnPhase.Won || Client.Unclaimed.Count > 0 ? 380 : 460;

    private static GameOnController Client => GameOnController.Instance;

    protected override void AddAbout(Sheet sheet)
    {
        PrizeStage.SetTournamentRewards(sheet);
        PrizeStage.AddInfoButton(sheet);
        sheet.About.Time(Client.Time);
    }

    protected override void AddButtons(SheetColumn column)
    {
        if (Client.Phase == GameOnPhase.Won)
            column.Main("txtNext", Close).Breathe();
        else if (Client.Unclaimed.Count > 0)
            column.Other("txtMyPrizes", () => StackManager.Instance.SpawnUIScreen<GameOnClaimPrizesScreen>());
    }

    protected override void OnOpening()
    {
        Client.IsRewardpopupViewed = false;
        Client.DoShowLeaderboardAfterLevelComplete &= !Client.IsFirstLevelCompleted;
        InputController.DisableInputForDelay(1);
        if (!Gateway.IsOpen)
        {
            Tell("msg_internet");
            return;
        }

        TellOfSilenceAfter(10);
        Client.GetLeaderboardDetails().Watch(list =>
        {
            if (!IsAlive)
                return;
            if (list.IsOk)
                Show(list.Value, GameOnPreferences.UserRank.Value);
            else
                Tell("txt_gameonNoData");
        });
    }

    // the list is no result, and would promise a prize that others may have won since
    protected override void OnShown() => Listen(Client.Time.Ended, Close);

    protected override void OnClosed()
    {
        if (Client.UserRank > 0)
            GameOnPreferences.UserRank.Value = Client.UserRank;
    }

    protected internal override void FollowUp()
    {
        if (Client.Phase == GameOnPhase.Won)
            StackManager.Instance.SpawnUIScreen<GameOnBlastTournament_winner>();
    }
}
