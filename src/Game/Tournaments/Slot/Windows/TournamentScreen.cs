using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.Schedule;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Slot.Windows;

/// <summary>
/// The player's slot, in which their row climbs from the rank they saw last. After a win it leads to the prize.
/// </summary>
public sealed class TournamentScreen(TournamentController tournament) : RankingWindow
{
    private const double LoadingThreshold = 15;

    // a list that comes later is not shown in this window any more
    private bool _doUpdateResults = true;

    protected override string Title => Texts.Get(Kind.TitleId);

    private SlotKind Kind => tournament.Kind;

    protected override void AddAbout(Sheet sheet) => sheet.AddBadge(Kind.Badge, tournament.Time, Kind.TextId);

    protected override void AddButtons(SheetColumn column)
    {
        if (tournament.DoShowRewardScreen)
            column.Main("txtNext", Close).Breathe();
    }

    protected override float UprightHeight => tournament.IsRunning ? 540 : 560;

    protected override void OnOpening()
    {
        tournament.DoShowLeaderboardInEpisode = tournament.IsRewardpopupViewed = false;
        tournament.DoShowLeaderboardAfterLevelComplete &= !tournament.IsFirstLevelCompleted;
        InputController.DisableInputForDelay(1);
        if (Entries is not null)
            return;
        TellOfSilenceAfter(LoadingThreshold);
        After(LoadingThreshold, () => _doUpdateResults = false);
        tournament.GetUsersList();
        if (Kind.IsStar && Kind.Stored.Id.Value != 0)
            EventTables.UpdateTournamentButtonClick(Kind.Entries, StoredText.Of(Kind.Stored.Id.Value));
    }

    protected override void OnShown()
    {
        Listen(tournament.OnTournamentUserListFetched, () =>
        {
            if (_doUpdateResults)
                Show(tournament.Players, Kind.Stored.UserRank.Value);
        });
        Listen(tournament.Stopped, Close);
    }

    protected override void OnClosed()
    {
        if (tournament.UserRank > 0)
            Kind.Stored.UserRank.Value = tournament.UserRank;
    }

    protected internal override void FollowUp()
    {
        if (tournament.DoShowRewardScreen)
            StackManager.Instance.SpawnUIScreen(Kind.WinnerScreen);
    }
}
