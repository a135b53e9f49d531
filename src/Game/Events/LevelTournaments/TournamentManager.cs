using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Audio;
using Marrowbloom.Game.App.Places;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments.Windows;
using Marrowbloom.Game.Events.Parts;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Map.Popups;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Events.LevelTournaments;

/// <summary>
/// The player in a level tournament: the way onto its map, what a won and a lost level do, and the arrivals there.
/// </summary>
public sealed class TournamentManager : Singleton<TournamentManager>
{
    // the level of the five that was just lost, until the map has shown the way back from it
    private int _resetEventProgress;

    // the chest was paid; the records of that run stay in memory until the map is left
    private bool _isConcluded;

    /// <summary>The tournament on whose map the player is, or none. A restart begins on the main map.</summary>
    public TournamentKind? Entered { get; private set; }

    public bool IsTournamentLevelRunning => Entered is not null;

    /// <summary>The level of the five that was won a moment ago, until that is shown; else 0.</summary>
    internal int JustWon { get; set; }

    /// <summary>The player is on a tournament's map and has won its last level.</summary>
    public bool IsComplete => Entered is { } kind && !_isConcluded
        && UserProfile.GetLevelData(kind.TotalLevels, kind.Theme) is { LevelScore: > 0 };

    /// <summary>Time is left, or the level that the player is in earns the chest whatever the time.</summary>
    public bool CanWinChest => Lifecycle.Time.IsRunning || UserProfile.CurrentLevel == Entered?.TotalLevels;

    /// <summary>
    /// Given the cell and the number of a won level in the booster screen's strip, puts there what it has earned.
    /// </summary>
    public Place<Action<UiRect, int>> StepMarks { get; } = new();

    /// <summary>The result of a won level of the ten.</summary>
    public SheetPlaces Won { get; } = new();

    public static int CurrentLevelProgress => UserProfile.Theme_LastUnlokedLevel;

    private static LevelTournamentManager Lifecycle => LevelTournamentManager.Instance;

    private static StackManager Stack => StackManager.Instance;

    /// <summary>
    /// Leads onto the tournament's map. Who has left a level of the five unfinished begins them again.
    /// </summary>
    public void StartTournamentLevels()
    {
        if (Lifecycle is not { IsOpen: true, CurrentTournamentDetails.Kind: var kind })
            return;
        var (started, won) = (ProfilePreferences.TournamentLevelStarted, ProfilePreferences.TournamentLevelCompleted);
        if (kind == TournamentKind.Five && started.IsSet && started.Value != Math.Max(1, won.Value))
            UserProfile.DeleteLevelProgress_Tournament(fillDetails: false);
        TournamentPreferences.Popup.Value = true;
        Entered = kind;
        UserProfile.GetThemeLevelDetails(kind.Theme);
        EpisodeScreen.ShowRunningMap();
    }

    internal void Leave() => (Entered, JustWon, _resetEventProgress, _isConcluded) = (null, 0, 0, false);

    internal void OnButtonPressed()
    {
        if (Stack.PeekScreen() is not EpisodeScreen || Lifecycle.CurrentTournamentDetails is not { } run)
            return;
        if (Lifecycle.RepeatTime.Left > LevelTournament_Rematch.LeastWait)
        {
            Stack.SpawnUIScreen(run.Kind.ScreenName(LevelTournament_Rematch.Suffix));
            return;
        }

        if (Lifecycle.RepeatTime.IsRunning)
            Lifecycle.StartLevelTournament_Repeat();
        else
            LevelTournamentManager.UpdateLevelTournamenrtButtonClick();
        StartTournamentLevels();
    }

    /// <summary>The mark goes to the disk at once: killing the game is no way around a loss.</summary>
    internal void OnLevelCreated(LevelFlow flow)
    {
        if (Entered is not { } kind)
            return;
        var level = flow.Level;
        level.Won.Connect(flow, () =>
        {
            Settle(kind, level.Number);
            var won = Host.Clock.Game;
            if (level.Number == kind.TotalLevels)
                level.Ended.Connect(flow, _ => Lifecycle.LengthenChest(Host.Clock.Game - won));
        });
        if (kind != TournamentKind.Five)
            return;
        ProfilePreferences.TournamentLevelStarted.Value = level.Number;
        Host.Preferences.Flush();
    }

    internal Action? ResultOf(LevelFlow flow) =>
        Entered is not { } kind ? null : flow.IsWon ? () => Win(kind, flow) : () => Lose(kind, flow);

    internal IEnumerator<Wait>? ResetLevelProgressForEvent(EpisodeScreen map)
    {
        var from = _resetEventProgress;
        _resetEventProgress = 0;
        if (from == 0 || !Lifecycle.Time.IsRunning)
            return null;
        TournamentPreferences.Retries.Value++;
        LevelTournamentManager.UpdateUserTournamentRetries();
        UserProfile.CurrentLevel = 1;
        return map.Rewind(from);
    }

    internal IEnumerator<Wait>? WalkToChest(EpisodeScreen map) => IsComplete ? map.WalkToChest() : null;

    /// <summary>
    /// An arrival on the tournament's map ends in its chest, or in the news that the time is up, if it is so.
    /// </summary>
    internal IEnumerator<Wait> Conclude(EpisodeScreen map)
    {
        if (Entered is not { } kind || _isConcluded || (!IsComplete && Lifecycle.Time.IsRunning))
            yield break;
        MapPopups.Instance.Clear();
        yield return (IsComplete ? CallLevelTournamentCompletePopup(kind) : ShowClosed(kind)).Closed;
    }

    internal static Window ShowClosed(TournamentKind kind) =>
        Stack.SpawnUIScreen<LevelTournament_closed>(window => window.Kind = kind)!;

    private Window CallLevelTournamentCompletePopup(TournamentKind kind)
    {
        _isConcluded = true;
        var rewards = Lifecycle.CurrentTournamentDetails!.Rewards;
        Lifecycle.Complete();
        return Stack.SpawnUIScreen<EventCompleted>(
            kind.ScreenName(LevelTournament_Complete.Suffix), window => window.Rewards = rewards)!;
    }

    // in the step that records the win, so that both reach the disk together
    private static void Settle(TournamentKind kind, int level)
    {
        ProfilePreferences.TournamentLevelStarted.Value = ProfilePreferences.TournamentLevelCompleted.Value = level;
        if (level == kind.TotalLevels)
            Lifecycle.PayChest();
    }

    private static void Win(TournamentKind kind, LevelFlow flow)
    {
        var level = flow.Level.Number;
        var isOnward = level == CurrentLevelProgress && level < kind.TotalLevels;
        if (isOnward)
        {
            UserProfile.CreatenodeWithDefaultValue(level + 1, kind.Theme);
            UserProfile.Theme_LastUnlokedLevel = level + 1;
        }

        if (kind == TournamentKind.Ten && level < kind.TotalLevels)
        {
            Stack.EpisodeData = new(UnlockLevel: isOnward);
            Stack.SpawnUIScreen<LevelTournament10_LevelComplete>();
            return;
        }

        UIAudioController.Instance.StopLevelCompleteMusic();
        Instance.JustWon = kind == TournamentKind.Five ? level : 0;
        UserProfile.CurrentLevel = CurrentLevelProgress;
        Stack.EpisodeData = new(UnlockLevel: isOnward, CallBoostScreen: isOnward);
        LevelExit.ToMap();
    }

    private void Lose(TournamentKind kind, LevelFlow flow)
    {
        if (kind == TournamentKind.Five)
        {
            _resetEventProgress = flow.Level.Number;
            UserProfile.DeleteLevelProgress_Tournament(fillDetails: true);
        }

        Stack.SpawnUIScreen(kind.ScreenName(LevelTournament_LevelFailed.Suffix));
    }
}
