using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.Trophies.Windows;

/// <summary>
/// The streak as a bar with the three cups on it, each beside its powers. It shows what has changed since the player
/// last looked: the bar fills, or it empties. A new trophy closes it and is presented by <see cref="Trophy_Reward"/>.
/// </summary>
public sealed partial class TrophyTournamentScreen : Window, INamedWindow
{
    private const double TimeToLook = 1.5;

    private readonly int _status = TrophyTournamentManager.GetTrophyStatus();
    private readonly bool _isLost = Event.JustLost != Trophy.None;
    private bool _isBarFill;

    public static string ScreenName => "TrophyTournament";

    /// <summary>The player has asked for it.</summary>
    public bool IsTrophyBtnPressed { get; set; }

    /// <summary>How full the bar is, from 0 to 1.</summary>
    public float Fill { get; private set; }

    private static TrophyTournamentManager Event => TrophyTournamentManager.Instance;

    public override bool OnBackButton() => !_isBarFill;

    public override void OnCloseButtonPressed()
    {
        if (!_isBarFill)
            Close();
    }

    /// <summary>Goes in a moment. Whoever has asked for the window is led on to the newest level.</summary>
    public void TrophyProgressRemoveScreen() => After(0.5, () =>
    {
        if (IsTrophyBtnPressed)
        {
            UserProfile.CurrentLevel = UserProfile.LastUnlokedLevel;
            StackManager.Instance.EpisodeData = StackManager.Instance.EpisodeData with { CallBoostScreen = true };
        }

        Close();
    });

    protected override void OnOpening()
    {
        Fill = FillOf(Event.TrophyStatusCount);
        if (!ProfilePreferences.TrophyTournamentPopup.Value)
            After(1, () => Host.Sound.Play("IntroSound"));
        ProfilePreferences.TrophyTournamentPopup.Value = true;
    }

    protected override void OnShown()
    {
        Listen(UserProfile.OnTrophyTournamentEnded, Close);
        _isBarFill = false;
        if (Event.TrophyStatusCount != _status)
            Run(Event.TrophyStatusCount < _status ? GreenBarAnim() : EmptyBar());
    }

    private static float FillOf(int streak) => streak < 1 ? 0 : 0.1f + (streak - 1) * 0.225f;

    private IEnumerator<Wait> GreenBarAnim()
    {
        var trophy = TrophyRules.TrophyOf(_status);
        _isBarFill = trophy != TrophyRules.TrophyOf(Event.TrophyStatusCount);
        var input = InputController.DisableInput(this);
        yield return Wait.Seconds(0.75);
        Event.TrophyStatusCount = _status;
        Host.Sound.Play("TR_Barfill");
        yield return MoveBar(0.75);
        if (_isBarFill)
        {
            Host.Sound.Play("TR_TrophyCollect");
            Celebrate(trophy);
            MapPopups.Instance.AddDetailsInPopupList(new(Trophy_Reward.ScreenName, PopupPriority.RuntimeCondition));
        }

        yield return Wait.Seconds(0.5);
        input.Stop();
        if (!_isBarFill)
        {
            Run(LeaveByItself());
            yield break;
        }

        InputController.DisableInputForDelay(1);
        Close();
    }

    /// <summary>It came by itself, and the player wants to play on.</summary>
    private IEnumerator<Wait> LeaveByItself()
    {
        yield return Wait.Seconds(TimeToLook);
        if (!IsTrophyBtnPressed)
            TrophyProgressRemoveScreen();
    }

    private IEnumerator<Wait> EmptyBar()
    {
        var input = InputController.DisableInput(this);
        Event.TrophyStatusCount = _status;
        yield return Wait.Seconds(2);
        Host.Sound.Play("TR_BarEmpty");
        yield return MoveBar(1);
        input.Stop();
        Run(LeaveByItself());
    }

    private Wait MoveBar(double seconds)
    {
        ShowBarParticle(FillOf(_status) > Fill, seconds);
        Count(Fill, FillOf(_status), seconds, fill =>
        {
            Fill = (float)fill;
            ShowFill();
        }).SetEase(Ease.OutSine);
        return Wait.Seconds(seconds);
    }

    private void OnOKButtonPressed()
    {
        if (IsTrophyBtnPressed)
            UserProfile.CurrentLevel = UserProfile.LastUnlokedLevel;
        OnCloseButtonPressed();
    }
}
