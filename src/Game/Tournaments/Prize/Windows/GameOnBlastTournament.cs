using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Tournaments.Parts;

namespace Marrowbloom.Game.Tournaments.Prize.Windows;

/// <summary>The prizes of the tournament to come, or of the one that the player may join.</summary>
public sealed class GameOnBlastTournament : Window, INamedWindow
{
    private bool _isEntering;

    public static string ScreenName => "GameOnBlastTournamentScreenNew";

    private static GameOnController Client => GameOnController.Instance;

    protected override void Build(UiRect root)
    {
        var isUpcoming = Client.Phase == GameOnPhase.Upcoming;
        var sheet = EventSheet.WithBadge(root, "txtPrizeTournament", Client.Badge, out var badge);
        badge.Add<TournamentParticleLooping>();
        PrizeStage.SetTournamentRewards(sheet);
        PrizeStage.AddInfoButton(sheet);
        sheet.Choices.Text(Texts.Get("txtBlastTournamentText"), Ink.Heading, mostHeight: 170);
        if (isUpcoming)
            sheet.Choices.Time(Client.UpcomingTime, "txtStartsIn");
        else
            sheet.Choices.Time(Client.Time);
        sheet.Choices.Main(isUpcoming ? "ok" : "txtJoin", isUpcoming ? Close : OnParticipateButtonClick)
            .Breathe();
    }

    protected override void OnOpening()
    {
        InputController.DisableInputForDelay(1);
        After(1, () => Host.Sound.Play("RealWorldGiftSound"));
    }

    protected override void OnShown() => Listen(Client.Changed, () =>
    {
        if (Client.Phase is GameOnPhase.Upcoming or GameOnPhase.Available)
            Rebuild();
        else
            Close();
    });

    protected override void OnClosed() => Client.DoShowStartScreen = false;

    /// <summary>Who has joined plays at once.</summary>
    private static void CallBoostScreenFromGameOn() => MapPopups.Instance.AddDetailsInPopupList(new(
        nameof(EpisodeScreen.OpenBoostScreen),
        PopupPriority.Boost,
        () =>
        {
            StackManager.Instance.Find<EpisodeScreen>()?.OpenBoostScreen(LevelPlan.Newest);
            if (UserProfile.IsMainMap)
                Toast.ShowText(Texts.Get("txtJoined", Texts.Get("txtPrizeTournament")));
        }));

    private void OnParticipateButtonClick()
    {
        if (_isEntering)
            return;
        _isEntering = true;
        Client.EnterInTournament(status =>
        {
            _isEntering = false;
            if (status == RequestStatus.Success && EpisodeScreen.Seen is not null)
            {
                Ranks.AskForName();
                CallBoostScreenFromGameOn();
            }
            else if (IsAlive && IsOpen)
            {
                Connection.TellOfFailure();
            }
        });
    }
}
