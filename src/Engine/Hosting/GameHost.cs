using System.Collections.Concurrent;
using System.Threading;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Storage;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Hosting;

/// <summary>
/// One running game: its clocks, its tree of objects and its services. One thread runs it, and hosts on several threads
/// share nothing. A window calls <see cref="Frame"/>; tests and tools call <see cref="Step"/> and <see cref="Run"/>.
/// </summary>
public sealed partial class GameHost
{
    /// <summary>The longest step; longer frames are split.</summary>
    public const double LongestStep = 0.05;

    private const double LongestFrame = 0.2;
    private const double AwayAfter = 5;

    [ThreadStatic]
    private static GameHost? _current;

    private readonly HostOptions _options;
    private readonly ConcurrentQueue<Action> _posted = new();
    private object?[] _managers = new object?[32];
    private bool _isAway;
    private bool _hasQuit;

    public GameHost(HostOptions? options = null)
    {
        _current = this;
        _options = options ?? new HostOptions();
        Device = _options.Device;
        Clock = new GameClock(_options.ReadTime?.Invoke() ?? _options.StartUtc);
        Scheduler = new Scheduler(Clock);
        Tweens = new TweenQueue(Clock);
        Gate = new InputGate(Clock);
        View = new GameView(Gate, Device);
        Pointer = new Pointer(Gate, View, Clock);
        Input = new PlayerInput(Pointer);
        Rules = new RandomStream(_options.Seed);
        Effects = new RandomStream(_options.Seed + 1);
        Root = new GameObject(this);
        Files = new PlayerFiles(_options.DataFolder, new DataEncryptor(_options.FileKey), Log, Post);
        Preferences = new Preferences(Files, Clock);
    }

    /// <summary>The host that steps on this thread, or stepped last.</summary>
    public static GameHost Current => _current ?? throw new InvalidOperationException("no game runs on this thread");

    public bool IsHeadless => _options.IsHeadless;

    public GameClock Clock { get; }

    public GameObject Root { get; }

    public InputGate Gate { get; }

    /// <summary>Chance for all that changes play or is stored; seeded anew at each level start.</summary>
    public RandomStream Rules { get; }

    /// <summary>Chance for what is only seen or heard.</summary>
    public RandomStream Effects { get; }

    public DeviceFacts Device { get; set; }

    /// <summary>Where the player's files lie; none: they stay in memory.</summary>
    public string? DataFolder => _options.DataFolder;

    public PlayerFiles Files { get; }

    public Preferences Preferences { get; }

    /// <summary>The clipboard, and the browser for links.</summary>
    public IShell Shell => _options.Shell;

    /// <summary>The player turns away: minimised, asleep, or about to quit. Save now.</summary>
    public Signal Paused { get; } = new();

    public Signal Resumed { get; } = new();

    public Signal Quitting { get; } = new();

    /// <summary>Asked when the player closes the window: false, if something has to be said first.</summary>
    public Func<bool>? MayClose { get; set; }

    internal Scheduler Scheduler { get; }

    internal TweenQueue Tweens { get; }

    internal HookQueue Hooks { get; } = new();

    /// <summary>Objects alive now, without the root: a count for tests.</summary>
    internal int LiveObjects { get; set; }

    /// <summary>Tasks, timers, tweens, subscriptions and holds alive now: a count for tests.</summary>
    internal int LiveWork { get; set; }

    public void Log(string message) => _options.Log(message);

    /// <summary>
    /// Hands an answer from elsewhere to the game: it runs at the start of a later step. Any thread may call it.
    /// </summary>
    public void Post(Action answer) => _posted.Enqueue(answer);

    /// <summary>
    /// Gives the host a manager, found again by its type. Managers are made in one written order at the start.
    /// </summary>
    public T Provide<T>(T manager)
        where T : class
    {
        if (ManagerSlot<T>.Index >= _managers.Length)
            Array.Resize(ref _managers, Math.Max(ManagerSlot<T>.Index + 1, _managers.Length * 2));
        _managers[ManagerSlot<T>.Index] = manager;
        return manager;
    }

    public T Get<T>()
        where T : class => Find<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} is not made yet");

    public T? Find<T>()
        where T : class =>
        ManagerSlot<T>.Index < _managers.Length ? (T?)_managers[ManagerSlot<T>.Index] : null;

    /// <summary>Runs one frame of a window: takes the real time since the last one and steps the game by it.</summary>
    public void Frame(double real)
    {
        _current = this;
        if (real >= AwayAfter && !_isAway)
        {
            // the machine slept: the game hears of it with the clocks as they were
            Pause();
            MoveClocks(real);
            Resume();
            return;
        }

        MoveClocks(real);
        if (_isAway)
            return;
        var game = Math.Min(real, LongestFrame);
        var steps = Math.Max(1, (int)Math.Ceiling(game / LongestStep - 0.001));
        for (var i = 0; i < steps; i++)
            StepGame(game / steps);
    }

    /// <summary>Runs one step of at most <see cref="LongestStep"/> seconds, all clocks with it.</summary>
    public void Step(double seconds = 1.0 / 60)
    {
        if (seconds > LongestStep + 0.0001)
            throw new ArgumentOutOfRangeException(nameof(seconds), "one step is at most 0.05 s: use Run or Frame");
        _current = this;
        MoveClocks(seconds);
        StepGame(seconds);
    }

    /// <summary>
    /// Runs so many seconds in equal steps. Steps in which nothing is due are skipped: no code can tell.
    /// </summary>
    public void Run(double seconds, double step = 1.0 / 60)
    {
        var steps = (long)Math.Round(seconds / step);
        while (steps > 0)
        {
            var idle = Math.Min(steps - 1, IdleSteps(step));
            if (idle > 0)
            {
                MoveClocks(idle * step);
                Clock.Game += idle * step;
                steps -= idle;
            }

            Step(step);
            steps--;
        }
    }

    /// <summary>Runs until the test holds; false when it did not within so many seconds.</summary>
    public bool RunUntil(Func<bool> test, double atMost = 60, double step = 1.0 / 60)
    {
        var end = Clock.Game + atMost;
        while (!test())
        {
            if (Clock.Game >= end)
                return false;
            Run(Math.Min(step * (IdleSteps(step) + 1), end - Clock.Game + step), step);
        }

        return true;
    }

    /// <summary>The player was away for so many seconds: every clock but the game's moves on.</summary>
    public void Away(double seconds)
    {
        _current = this;
        Pause();
        MoveClocks(seconds);
        Resume();
    }

    /// <summary>The window is minimised.</summary>
    public void Pause()
    {
        if (_isAway)
            return;
        _current = this;
        _isAway = true;
        Pointer.LetGo();
        _sound?.Pause();
        Paused.Emit();
        // a window that comes back must not be dead because its saves go to a drive that sleeps
        FlushFiles(isBrief: !IsHeadless);
    }

    public void Resume()
    {
        if (!_isAway)
            return;
        _current = this;
        _isAway = false;
        _sound?.Resume();
        Resumed.Emit();
    }

    /// <summary>Whether the window can close now. What waits to be saved is tried first.</summary>
    public bool TryClose()
    {
        _current = this;
        FlushFiles();
        return MayClose?.Invoke() ?? true;
    }

    /// <summary>The window closes: the last chance to save. Later calls do nothing.</summary>
    public void Quit()
    {
        _current = this;
        if (_hasQuit)
            return;
        _hasQuit = true;
        Pause();
        Quitting.Emit();
        FlushFiles();
    }

    /// <summary>
    /// Whether an error ends only the work that raised it. Headless it goes on up, so that the test fails.
    /// </summary>
    internal bool Absorbs(Exception error, object where)
    {
        if (error is FileLockedException)
            return false;
        Log($"{where}: {error}");
        return !IsHeadless;
    }

    private void FlushFiles(bool isBrief = false)
    {
        Preferences.Flush();
        Files.Flush(isBrief);
    }

    private void MoveClocks(double seconds)
    {
        Clock.Uptime += seconds;
        if (_options.ReadTime is null)
            Clock.Utc += TimeSpan.FromSeconds(seconds);
        else
            Clock.Set(_options.ReadTime());
    }

    private long IdleSteps(double step)
    {
        if (!_posted.IsEmpty || Input.HasWork || View.IsBehind(Device) || Hooks.HasWork
            || Scheduler.WaitsForStep || Tweens.WantsSteps)
            return 0;
        var due = Math.Min(Math.Min(Scheduler.NextDue, Tweens.NextDue) - Clock.Game, Gate.BlockedFor)
            - Scheduler.Tolerance;
        return due >= 1e9 ? long.MaxValue / 2 : Math.Max(0, (long)Math.Ceiling(due / step) - 1);
    }

    private void StepGame(double seconds)
    {
        Clock.Game += seconds;
        Scheduler.BeginStep();
        Hooks.BeginStep();
        for (var count = _posted.Count; count > 0 && _posted.TryDequeue(out var answer); count--)
        {
            try
            {
                answer();
            }
            catch (Exception error) when (Absorbs(error, "answer"))
            {
            }
        }

        Hooks.FirstFrames();
        View.Follow(Device);
        Input.Step();
        Tweens.Step();
        Hooks.Frames(seconds);
        Scheduler.Wake();
        Preferences.SaveIfDue();
        Files.HandOver();
        // without a window a run repeats, however quick the disk is
        if (IsHeadless && Files.Writer is { IsByHand: false, Waiting.Listeners: > 0 } writer)
            writer.WaitUntilIdle();
    }

    private static class ManagerSlots
    {
        private static int _count;

        public static int Next() => Interlocked.Increment(ref _count) - 1;
    }

    private static class ManagerSlot<T>
    {
        public static readonly int Index = ManagerSlots.Next();
    }
}
