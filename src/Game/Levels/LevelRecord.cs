using Marrowbloom.Board;
using Marrowbloom.Board.Boosters;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Tracking;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Levels;

/// <summary>
/// Keeps what happens in a level in the player's profile. It belongs to the level that was started, whatever level the
/// map has moved on to.
/// </summary>
public sealed class LevelRecord : ILevelProfile
{
    private const int LastTutorialLevel = 5;

    private readonly int _level;
    private readonly int _last = LevelPlan.LastLevel;
    private readonly bool _countsRetries = LevelPlan.Running?.CountsRetries ?? true;
    private readonly string _theme = UserProfile.GetCurrentRunningSpecialTheme();

    // the game's clock stands still while the player is away
    private readonly double _start = GameHost.Current.Clock.Game;

    private bool _isMeasured;

    public LevelRecord(int level) => _level = level;

    private LevelData? Record => UserProfile.GetLevelData(_level, _theme);

    int ILevelProfile.GetPowerCount(PanelPower power) => UserProfile.GetPowerCount((int)power);

    bool ILevelProfile.IsUnlocked(PanelPower power) => UserProfile.GetUnlockpowerIds().Contains((int)power);

    // the use is noted when it strikes
    void ILevelProfile.SetPowerCount(PanelPower power, int count) =>
        UserProfile.SetPowerCount((int)power, count, isPowerUsed: false);

    void ILevelProfile.NoteUse(PanelPower power)
    {
        UserProfile.UpdatePowerCount((int)power);
        if (Record is not { } record)
            return;
        record.InGamePowerUsed++;
        switch (power)
        {
            case PanelPower.Hammer: record.HammerPower = OneMore(record.HammerPower, (int)power); break;
            case PanelPower.HorizontalRocket:
                record.HorizontalStripe = OneMore(record.HorizontalStripe, (int)power);
                break;
            case PanelPower.Shuffle: record.ShufflePower = OneMore(record.ShufflePower, (int)power); break;
            case PanelPower.VerticalRocket: record.VerticleStripe = OneMore(record.VerticleStripe, (int)power); break;
            case PanelPower.Swap: record.SwapPower = OneMore(record.SwapPower, (int)power); break;
        }

        UserProfile.UpdateLevelData(record, theme: _theme);
    }

    void ILevelProfile.NoteTappedPower() => LevelPreferences.StripeTapHint.Value = true;

    void ILevelProfile.NoteBooster(BoostPower power, bool isGranted)
    {
        UserProfile.SetPowerCount(
            (int)power, UserProfile.GetPowerCount((int)power) - (isGranted ? 0 : 1), isPowerUsed: true);
        if (Record is not { } record)
            return;
        record.BoostPowerUsed++;
        switch (power)
        {
            case BoostPower.MovesPlus: record.MovesPlusPower = OneMore(record.MovesPlusPower, (int)power); break;
            case BoostPower.Rainbow: record.RainbowPower = OneMore(record.RainbowPower, (int)power); break;
            case BoostPower.Bomb: record.BombPower = OneMore(record.BombPower, (int)power); break;
        }

        UserProfile.UpdateLevelData(record, theme: _theme);
    }

    void ILevelProfile.NoteWin(GamePlay level)
    {
        if (_theme.Length == 0)
            ReportWin();
        LevelPreferences.LoggedEnd(_level).Value = true;
        UserProfile.CreatenodeWithDefaultValue(_level, _theme);
        var record = Record!;
        if (record.LevelScore == 0)
        {
            FillFirstWin(record, level);
            _isMeasured = _theme.Length == 0 && PlayerBehaviour.IsMeasured(_level);
        }

        OpenNextLevel();
        KeepBest(record, level);
    }

    void ILevelProfile.NoteFinalScore(GamePlay level)
    {
        // it is gone with its player where the device has become another's meanwhile
        if (Record is not { } record)
            return;
        KeepBest(record, level);
    }

    private void KeepBest(LevelData record, GamePlay level)
    {
        if (_isMeasured)
            PlayerBehaviour.UserBehaviourData(record, level, TimeSpan.FromSeconds(level.Host.Clock.Game - _start));
        record.LevelStar = Math.Max(record.LevelStar, Math.Max(1, level.Score.StarsInLevel));
        record.LevelScore = Math.Max(record.LevelScore, level.Score.LevelScore);
        UserProfile.UpdateLevelData(record, theme: _theme);
    }

    private void OpenNextLevel()
    {
        if (_level >= _last || UserProfile.GetLevelData(_level + 1, _theme) is not null)
            return;
        UserProfile.CreatenodeWithDefaultValue(_level + 1, _theme);
    }

    private void ReportWin()
    {
        SessionManager.Instance.UpdateCompletedLevels();
        if (_level == LastTutorialLevel)
            Analytics.EndTutorial();
        Analytics.LogLevelEnd(_level);
    }

    void ILevelProfile.NoteLoss(GamePlay level)
    {
        if (_countsRetries)
            SessionManager.Instance.UpdateTotalRetries();
        if (Record is not { } record)
            return;
        if (_theme != UserProfile.LevelFiveTheme)
            CountContinues(record, level);
        if (record.LevelScore == 0 && _countsRetries)
        {
            var left = GoalSlot.FoeAmong(GoalSlot.Of(level.Document)) is { } foe
                ? [foe.Health] : level.Goals.Remaining();
            var entry = $"{LevelVariant.CodeOf(record.LevelType)}_{string.Join('_', left)}";
            record.RemainingObjectives =
                record.RemainingObjectives is "0" or "" ? entry : $"{record.RemainingObjectives};{entry}";
            record.ObjectiveType = NameOf(level, record);
            record.TotalLevelRetry++;
        }

        UserProfile.UpdateLevelData(record, theme: _theme);
        // a win goes up when its result shows, with the level that it has opened
        if (_theme.Length == 0)
            UserProfile.OnLevelToSync.Emit(_level);
    }

    private static PowerUse OneMore(PowerUse use, int power) => new(UserProfile.GetPowerCount(power), use.Uses + 1);

    private static void CountContinues(LevelData record, GamePlay level)
    {
        record.MaxRescueCount = Math.Max(record.MaxRescueCount, level.Continues);
        record.TotalRescueCount += level.Continues;
        record.TotalMultiRescueCount += level.Continues > 1 ? 1 : 0;
    }

    private void FillFirstWin(LevelData record, GamePlay level)
    {
        record.RemainingMoves = level.MoveCount ?? 0;
        record.ObjectiveType = NameOf(level, record);
        record.CompTime = level.Host.Clock.Utc;
        record.EndSession = SessionManager.Instance.SessionCount;
        CountContinues(record, level);
    }

    // each kind of goal once, in the order of the panel
    private static string NameOf(GamePlay level, LevelData record)
    {
        var name = string.Join(
            '_', GoalSlot.Of(level.Document).Select(slot => slot.Kind.RecordName).OfType<string>().Distinct());
        return name.Length > 0 ? name : record.ObjectiveType;
    }
}
