/*
 * Writes the used powers, wins and losses of one level into UserProfile. The level number and the
 * theme are fixed at construction and pick the record in each call; an empty theme stands for the
 * ordinary levels. NoteUse, NoteWin and NoteLoss fetch the record, change its fields and hand it
 * to UpdateLevelData with that same theme.
 */
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Choice;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Board.Turn;

/// <summary>
/// Keeps what happens in a level in the player's profile. It belongs to the level that was started, whatever level the map
/// has moved on to.
/// </summary>
public sealed class LevelRecord : ILevelProfile
{
    private readonly int _level;
    private readonly string _theme = UserProfile.GetCurrentRunningSpecialTheme();

    public LevelRecord(int level) => _level = level;

    private LevelData? Record => UserProfile.GetLevelData(_level, _theme);

    int ILevelProfile.GetPowerCount(PanelPower power) => UserProfile.GetPowerCount((int)power);

    bool ILevelProfile.IsUnlocked(PanelPower power) => UserProfile.GetUnlockpowerIds().Contains((int)power);

    void ILevelProfile.SetPowerCount(PanelPower power, int count, bool isUsed) =>
        UserProfile.SetPowerCount((int)power, count, isUsed);

    void ILevelProfile.NoteUse(PanelPower power)
    {
        // Runs before the check, so the profile hears of the use even when the level has no
        // record.
        UserProfile.UpdatePowerCount((int)power);
        if (Record is not { } record)
            return;
        record.InGamePowerUsed++;
        switch (power)
        {
            case PanelPower.Hammer: record.HammerPower = OneMore(record.HammerPower); break;
            case PanelPower.HorizontalRocket: record.HorizontalStripe = OneMore(record.HorizontalStripe); break;
            case PanelPower.Shuffle: record.ShufflePower = OneMore(record.ShufflePower); break;
            case PanelPower.VerticalRocket: record.VerticleStripe = OneMore(record.VerticleStripe); break;
            case PanelPower.Swap: record.SwapPower = OneMore(record.SwapPower); break;
        }

        UserProfile.UpdateLevelData(record, theme: _theme);

        // Reads the power's count anew, after UpdatePowerCount has run, and adds one to the uses:
        // 2 become 3.
        PowerUse OneMore(PowerUse use) => new(UserProfile.GetPowerCount((int)power), use.Uses + 1);
    }

    void ILevelProfile.OpenNextLevel()
    {
        var last = _theme.Length == 0 ? UserProfile.TotalLevels : UserProfile.TotalSpecialEventLevles;
        // The last level has no successor: with 50 levels, 49 makes the node for 50, and 50 makes
        // none.
        if (_level < last)
            UserProfile.CreatenodeWithDefaultValue(_level + 1, _theme);
    }

    void ILevelProfile.NoteWin(GamePlay level)
    {
        if (_theme.Length == 0)
            SessionManager.Instance.UpdateCompletedLevels();
        // Comes first so that there is a record, which the next line takes for granted.
        UserProfile.CreatenodeWithDefaultValue(_level, _theme);
        var record = Record!;
        // A stored score of 0 is taken for a level not won yet. This has to come before LevelScore
        // is raised below, or the details of the first win would be skipped.
        if (record.LevelScore == 0)
            FillFirstWin(record, level);
        // A replay can't lower the stars or the score, and a win is worth at least one star.
        record.LevelStar = Math.Max(record.LevelStar, Math.Max(1, level.Score.StarsInLevel));
        record.LevelScore = Math.Max(record.LevelScore, level.Score.LevelScore);
        UserProfile.UpdateLevelData(record, theme: _theme);
    }

    void ILevelProfile.NoteLoss(GamePlay level)
    {
        // The newest level is looked up where the theme belongs: among the ordinary levels, in the
        // current event or in another theme.
        var isNewest = _level == (_theme.Length == 0 ? UserProfile.LastUnlokedLevel
            : _theme == UserProfile.CurrentSpecialEvent ? UserProfile.SpecialEvent_LastUnlokedLevel
            : UserProfile.Theme_LastUnlokedLevel);
        if (!isNewest || Record is not { LevelScore: 0 } record)
            return;
        var entry = $"{LevelVariant.CodeOf(record.LevelType)}_{string.Join('_', level.Goals.Remaining())}";
        // Losses pile up, split by semicolons: code X with 3 and 5 remaining gives X_3_5, and a
        // later loss may make it X_3_5;X_2_0. Both "0" and "" mean that there is no entry yet.
        record.RemainingObjectives =
            record.RemainingObjectives is "0" or "" ? entry : $"{record.RemainingObjectives};{entry}";
        UserProfile.UpdateLevelData(record, theme: _theme);
    }

    private static void FillFirstWin(LevelData record, GamePlay level)
    {
        record.RemainingMoves = level.MoveCount ?? 0;
        // An empty name leaves the stored type as it is. Slots that share a name give it once, so
        // two orders read as a single Cubes.
        record.ObjectiveType = NameOf(level.Document.Goals) is { Length: > 0 } name ? name : record.ObjectiveType;
        record.CompTime = level.Host.Clock.Utc;
        record.EndSession = SessionManager.Instance.SessionCount;
        record.MaxRescueCount = Math.Max(record.MaxRescueCount, level.Continues);
        record.TotalRescueCount += level.Continues;
        // Counts levels, not continues: two continues add 2 to the total above but 1 here, and a
        // single one adds nothing.
        record.TotalMultiRescueCount += level.Continues > 1 ? 1 : 0;
    }

    // each kind of goal once, in the order of the panel
    private static string NameOf(LevelGoals goals) =>
        string.Join('_', GoalSlot.Of(goals).Select(slot => slot.Kind switch
        {
            GoalKind.Jelly => "Bubble",
            GoalKind.Nuts => "Coconut",
            GoalKind.Ingredients => "Ingredient",
            _ => "Cubes",
        }).Distinct());
}
