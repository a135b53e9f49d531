using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Rating;

namespace Marrowbloom.Game.Screens.LevelWon;

/// <summary>
/// The result of a won level. It opens the next one. Next leads over the map to the next level's booster screen,
/// closing it to the map.
/// </summary>
public sealed partial class LevelComplete : Window, INamedWindow
{
    private const double FirstStarAfter = 0.5;
    private const double NextStarAfter = 0.4;
    private const double QuestionAfter = 2.1;

    // a rating is asked for once a run, however often the level is won
    private readonly HashSet<int> _asked = [];

    private int _level = 1;
    private int _score;
    private int _stars;
    private int _shownStars;
    private bool _isHighScore;
    private string? _question;
    private string _emblem = "ui/star-full";

    public LevelComplete() => Motion.BackdropAlpha = 0.9f; // the stars stand right on it

    public override bool IsKept => true;

    public static string ScreenName => "LevelComplete";

    /// <summary>Its stars and its question wait for an advert above it.</summary>
    protected override bool RestsWhenHidden => true;

    internal bool HasRateButton => UserProfile.HasStorePage && UserProfile.IsMainMap
        && Constants.IsAgeAbove13 && LevelPrompts.HasRateButton(_level) && !IsLast
        && !ProfilePreferences.RateUsDone.Value;

    private bool IsLast => _level >= LevelPlan.LastLevel && !LevelPlan.IsUnbounded;

    protected override void OnOpening()
    {
        _level = UserProfile.CurrentLevel;
        _shownStars = 0;
        if (LevelFlow.Running is { } flow)
        {
            _score = flow.Level.Score.LevelScore;
            _stars = Math.Max(1, flow.Level.Score.StarsInLevel);
            _isHighScore = flow.IsHighScore;
            _emblem = flow.Emblem;
        }

        UIAudioController.Instance.DisableBGSoundForUI();
        var endsMap = UserProfile.IsMainMap && IsLast && ScreenPreferences.LastLevelComplete($"{_level}").Value == 0;
        var opensNext = UnlockNext();
        StackManager.Instance.EpisodeData = new(UnlockLevel: opensNext, UnlockEpisode: endsMap);
        if (UserProfile.IsMainMap)
        {
            UserProfile.OnLevelToSync.Emit(_level);
            if (opensNext)
                UserProfile.OnLevelToSync.Emit(_level + 1);
        }

        _question = FindQuestion();
        InputController.DisableInputForDelay(_question is null ? 0.5 : QuestionAfter);
        After(0, () =>
        {
            Run(StarAnimationnew());
            Run(OtherPopUpCode());
        }, nameof(StarAnimationnew));
    }

    protected override void OnClosed()
    {
        Cancel(nameof(StarAnimationnew));
        StopTasks();
        UIAudioController.Instance.StopLevelCompleteMusic();
    }

    protected internal override void FollowUp() => LevelExit.ToMap();

    /// <returns>True when this win has opened a new level.</returns>
    private bool UnlockNext()
    {
        var newest = UserProfile.IsMainMap ? UserProfile.LastUnlokedLevel : UserProfile.SpecialEvent_LastUnlokedLevel;
        if (IsLast)
            NoteEnd();
        if (!IsLast && newest == _level + 1)
            return LevelFlow.Running is { IsNew: true }; // a sync since the win has opened it already
        if (_level != newest || IsLast)
            return false;
        UserProfile.CreatenodeWithDefaultValue(_level + 1, UserProfile.GetCurrentRunningSpecialTheme());
        if (UserProfile.IsMainMap)
            UserProfile.LastUnlokedLevel = _level + 1;
        else
            UserProfile.SpecialEvent_LastUnlokedLevel = _level + 1;
        return true;
    }

    /// <summary>There is no level after this one.</summary>
    private void NoteEnd()
    {
        if (UserProfile.IsMainMap)
            ScreenPreferences.GameComplete.Value = _level;
        var map = UserProfile.IsMainMap ? $"{_level}" : Constants.CurrentSpecialEvent;
        var isNoted = ScreenPreferences.LastLevelComplete(map);
        if (isNoted.Value == 0)
            isNoted.Value = 1;
    }

    private IEnumerator<Wait> StarAnimationnew()
    {
        for (var star = 1; star <= _stars; star++)
        {
            yield return Wait.Seconds(star == 1 ? FirstStarAfter : NextStarAfter);
            Host.Sound.Play($"star{star}Sound");
            _shownStars = star;
            Burst(star - 1);
        }
    }

    /// <summary>The window that asks something after this win, if it is time for one.</summary>
    private string? FindQuestion()
    {
        if (!Gateway.IsOnline || !UserProfile.IsMainMap)
            return null;
        var asksForRating = UserProfile.HasStorePage && Constants.IsAgeAbove13
            && LevelPrompts.AsksForRating(_level) && !_asked.Contains(_level)
            && _level >= UserProfile.LastUnlokedLevel - 1 && !ProfilePreferences.RateUsDone.Value;
        var question = asksForRating
            ? ReviewScreen.ScreenName
            : LevelPlaces.Instance.QuestionAfterWin.Ask(_level) ?? "";
        return StackManager.Instance.Names.Contains(question) ? question : null;
    }

    private IEnumerator<Wait> OtherPopUpCode()
    {
        yield return Wait.Seconds(QuestionAfter);
        if (_question is null || StackManager.Instance.PeekScreen() != this)
            yield break;
        _asked.Add(_level);
        StackManager.Instance.SpawnUIScreen(_question);
    }

    private void Onrate()
    {
        StorePage.OpenToRate();
        Rebuild();
    }

    private void OnNextButtonPressed()
    {
        var stack = StackManager.Instance;
        stack.EpisodeData = stack.EpisodeData with { CallBoostScreen = true };
        UserProfile.CurrentLevel = _level + 1;
        Close();
    }
}
