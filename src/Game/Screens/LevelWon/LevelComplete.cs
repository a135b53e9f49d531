using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Input;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Lives;
using Marrowbloom.Game.Screens.InLevel;

namespace Marrowbloom.Game.Screens.LevelWon;

/// <summary>
/// The result of a won level. It opens the next one and gives the life back that the start has taken. Next leads over the map
/// to the next level's booster screen, closing it to the map.
/// </summary>
public sealed partial class LevelComplete : Window
{
    private const double FirstStarAfter = 0.5;
    private const double NextStarAfter = 0.4;

    // each question is asked once a run, however often the level is won
    private readonly HashSet<int> _asked = [];

    private int _level = 1;
    private int _score;
    private int _stars;
    private int _shownStars;
    private bool _isHighScore;
    private bool _hasLifeBack;

    public override bool IsKept => true;

    private static bool IsMainMap => UserProfile.GetCurrentRunningSpecialTheme().Length == 0;

    private bool IsLast => _level >= (IsMainMap ? UserProfile.TotalLevels : UserProfile.TotalSpecialEventLevles);

    protected override void OnOpening()
    {
        _level = UserProfile.CurrentLevel;
        _shownStars = 0;
        if (LevelFlow.Running is { } flow)
        {
            _score = flow.Level.Score.LevelScore;
            _stars = Math.Max(1, flow.Level.Score.StarsInLevel);
            _isHighScore = flow.IsHighScore;
        }

        UIAudioController.Instance.DisableBGSoundForUI();
        var lives = LifeController.Instance;
        _hasLifeBack = lives is { IsInfiniteTimer: false, LivesCount: < LifeController.MaxLivesCount };
        lives.AddLife(1, isNewCycle: false);
        StackManager.Instance.EpisodeData = new(UnlockLevel: UnlockNext());
        InputController.DisableInputForDelay(0.5);
        After(0, () => Run(StarAnimationnew()));
        After(2.1, OtherPopUpCode, nameof(OtherPopUpCode));
    }

    protected override void OnClosed()
    {
        Cancel(nameof(OtherPopUpCode));
        UIAudioController.Instance.StopLevelCompleteMusic();
    }

    /// <returns>True when this win has opened a new level.</returns>
    private bool UnlockNext()
    {
        var newest = IsMainMap ? UserProfile.LastUnlokedLevel : UserProfile.SpecialEvent_LastUnlokedLevel;
        if (_level != newest || IsLast)
            return false;
        UserProfile.CreatenodeWithDefaultValue(_level + 1, UserProfile.GetCurrentRunningSpecialTheme());
        if (IsMainMap)
            UserProfile.LastUnlokedLevel = _level + 1;
        else
            UserProfile.SpecialEvent_LastUnlokedLevel = _level + 1;
        return true;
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

    private void OtherPopUpCode()
    {
        if (!Host.Device.IsOnline || !IsMainMap || _level < UserProfile.LastUnlokedLevel - 1)
            return;
        if (Constants.IsAgeAbove13 && LevelPrompts.AsksForRating(_level) && ProfilePreferences.RateUsDone.Value == 0)
            Ask("ReviewGame");
        else if (Constants.IsFacebookAvailable && LevelPrompts.AsksForFriends(_level))
            Ask("FacebookLogin");
    }

    private void Ask(string window)
    {
        if (StackManager.Instance.PeekScreen() == this && StackManager.Instance.Names.Contains(window) && _asked.Add(_level))
            StackManager.Instance.SpawnUIScreen(window);
    }

    private void OnNextButtonPressed()
    {
        var stack = StackManager.Instance;
        stack.EpisodeData = stack.EpisodeData with { CallBoostScreen = true };
        UserProfile.CurrentLevel = _level + 1;
        Close();
    }
}
