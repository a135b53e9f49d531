using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Formats;

namespace Marrowbloom.Game.Profile.Lives;

/// <summary>
/// The player's lives. Below five, one comes back every ten minutes, also while the game is closed; infinite lives,
/// once given, make every level free for a time. All moments are in UTC, so that a change of the clock for summer gives
/// none.
/// </summary>
public sealed class LifeController : Singleton<LifeController>
{
    public const int MaxLivesCount = 5;

    private const string Beat = "beat";

    /// <summary>The time to earn one life. The text "txtLifeHelp" tells it in words.</summary>
    public static readonly TimeSpan LifeRefillTime = TimeSpan.FromSeconds(600);

    /// <summary>Once a second while something counts down, and with each change of the lives.</summary>
    public Signal<LifeTimer> OnLifeTimerUpdateEvent { get; } = new();

    public Signal<LifeCount> OnLifeCountUpdatedEvent { get; } = new();

    public int LivesCount { get; private set; }

    /// <summary>When the next life is due, or when the infinite lives end.</summary>
    public DateTime RefillTimer { get; private set; }

    /// <summary>The next life is on its way.</summary>
    public bool IsTimerRunning { get; private set; }

    public bool IsInfiniteTimer { get; private set; }

    private DateTime Now => Host.Clock.Utc;

    /// <summary>
    /// Takes lives for the start of a level. Without enough of them, or while they are infinite, nothing happens.
    /// </summary>
    public void ReduceLife(int count)
    {
        if (LivesCount < count || IsInfiniteTimer)
            return;
        var wasFull = LivesCount == MaxLivesCount;
        LivesCount -= count;
        if (wasFull)
            StartRefill(LifeRefillTime);
        Save(isNewCycle: wasFull);
        RefreshTimerData();
    }

    /// <param name="count">Lives above five are lost.</param>
    /// <param name="isNewCycle">The time to the next life counts from now on.</param>
    public void AddLife(int count, bool isNewCycle)
    {
        if (LivesCount < MaxLivesCount)
        {
            LivesCount = Math.Min(LivesCount + count, MaxLivesCount);
            Save(isNewCycle);
        }

        if (LivesCount == MaxLivesCount && !IsInfiniteTimer)
        {
            IsTimerRunning = false;
            Cancel(Beat);
        }

        RefreshTimerData();
    }

    /// <summary>Gives infinite lives for so many seconds, after those that still run.</summary>
    public void StartInfiniteTimer(double seconds)
    {
        var left = IsInfiniteTimer ? (RefillTimer - Now).TotalSeconds : 0;
        var end = Now.AddSeconds(Math.Min(left + Math.Max(0, seconds), MomentKind.InfiniteLives.Longest.TotalSeconds));
        ProfilePreferences.InfiniteTimer.Value = StoredMoment.Write(end);
        StartInfinite(end);
        RefreshTimerData();
    }

    /// <summary>Returns what puts the lives back as they are now, for a purchase that may be undone.</summary>
    public Action Remember()
    {
        var count = ProfilePreferences.StoredLivesCount;
        var (refill, infinite) = (ProfilePreferences.LastLifeRefillTime, ProfilePreferences.InfiniteTimer);
        var before = (count.Value, refill.Value, infinite.Value);
        return () =>
        {
            Cancel(Beat);
            (count.Value, refill.Value, infinite.Value) = before;
            ReadStoredData();
        };
    }

    /// <summary>Tells the state anew, for a display that has just come up.</summary>
    public void RefreshTimerData()
    {
        OnLifeCountUpdatedEvent.Emit(new(LivesCount, IsInfiniteTimer));
        TellTimer();
    }

    protected override void OnShow()
    {
        ReadStoredData();
        Listen(Host.Paused, () => Cancel(Beat));
        Listen(Host.Resumed, ReadStoredData);
    }

    /// <summary>Reads what was stored and credits the time away.</summary>
    private void ReadStoredData()
    {
        IsTimerRunning = IsInfiniteTimer = false;
        LivesCount = Math.Clamp(ProfilePreferences.StoredLivesCount.Value, 0, MaxLivesCount);
        if (MomentKind.InfiniteLives.Read(ProfilePreferences.InfiniteTimer.Value) is { } end && end > Now)
            StartInfinite(end);
        else
            ProfilePreferences.InfiniteTimer.Delete();
        if (LivesCount < MaxLivesCount)
            CreditTimeAway();
        RefreshTimerData();
    }

    private void CreditTimeAway()
    {
        if (MomentKind.Past.Read(ProfilePreferences.LastLifeRefillTime.Value) is not { } start)
        {
            start = Now;
            Save(isNewCycle: true);
        }

        var away = Now - start;
        var earned = (int)Math.Min(away / LifeRefillTime, MaxLivesCount);
        if (earned > 0)
        {
            // what was waited for the next one still counts after the next absence
            ProfilePreferences.LastLifeRefillTime.Value = StoredMoment.Write(start + earned * LifeRefillTime);
            AddLife(earned, isNewCycle: false);
        }

        var ofThisLife = Math.Round(away.TotalSeconds % LifeRefillTime.TotalSeconds);
        if (LivesCount < MaxLivesCount)
            StartRefill(LifeRefillTime - TimeSpan.FromSeconds(ofThisLife));
    }

    private void StartInfinite(DateTime end)
    {
        LivesCount = MaxLivesCount;
        Save(isNewCycle: false);
        IsTimerRunning = false;
        IsInfiniteTimer = true;
        RefillTimer = end;
        StartBeat();
    }

    private void StartRefill(TimeSpan time)
    {
        IsTimerRunning = true;
        RefillTimer = Now + time;
        StartBeat();
    }

    private void StartBeat()
    {
        Cancel(Beat);
        Every(1, 1, OnBeat, Beat);
    }

    private void OnBeat()
    {
        // half a second early or late is the beat's own fault
        if (RefillTimer - Now > TimeSpan.FromSeconds(0.5))
        {
            TellTimer();
            return;
        }

        Cancel(Beat);
        if (IsInfiniteTimer)
        {
            IsInfiniteTimer = false;
            ProfilePreferences.InfiniteTimer.Delete(); // else a clock that is set back would bring them back
            RefreshTimerData();
            return;
        }

        if (LivesCount + 1 < MaxLivesCount)
            StartRefill(LifeRefillTime);
        AddLife(1, isNewCycle: true);
    }

    private void Save(bool isNewCycle)
    {
        ProfilePreferences.StoredLivesCount.Value = LivesCount;
        if (LivesCount == MaxLivesCount)
            ProfilePreferences.LastLifeRefillTime.Delete();
        else if (isNewCycle)
            ProfilePreferences.LastLifeRefillTime.Value = StoredMoment.Write(Now);
        Host.Preferences.Flush();
    }

    private void TellTimer()
    {
        // the clock was set back: the wait is never longer than one cycle
        if (IsTimerRunning && RefillTimer - Now > LifeRefillTime)
        {
            RefillTimer = Now + LifeRefillTime;
            Save(isNewCycle: true);
        }

        OnLifeTimerUpdateEvent.Emit(new(IsTimerRunning || IsInfiniteTimer ? RefillTimer - Now : null, IsInfiniteTimer));
    }
}
