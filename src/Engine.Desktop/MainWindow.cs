using System.Diagnostics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Hosting;
using Microsoft.Xna.Framework;

namespace Marrowbloom.Engine.Desktop;

/// <summary>The game's window: gives the host its frames, tells it what happens to the window, and draws its picture.</summary>
internal sealed class MainWindow : Game
{
    private const double ShortestFrame = 1 / 250.0;
    private const double SleepGap = 5;

    private readonly GraphicsDeviceManager _graphics;
    private readonly DesktopOptions _options;
    private readonly Action<GameHost> _start;
    private readonly PosixSignalRegistration[] _endSignals;
    private GameHost _host = null!;
    private long _frameStart;
    private DateTime _frameUtc;
    private volatile bool _isToldToEnd;

    public MainWindow(DesktopOptions options, Action<GameHost> start)
    {
        _options = options;
        _start = start;
        var (width, height) = UprightSize();
        _graphics = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
        };
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        IsMouseVisible = true;
        Window.Title = options.Title;
        Window.AllowUserResizing = true;
        // logging out or Ctrl+C in a terminal closes the window as its own button does, so that all is saved
        _endSignals = [.. new[] { PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP }.Select(EndOn)];
    }

    protected override void Initialize()
    {
        base.Initialize();
        Sdl.SetMinimumSize(Window.Handle, 270, 270);
        _host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            DataFolder = Machine.DataFolder(_options.Title),
            Device = Machine.Read(_graphics.PreferredBackBufferWidth, _graphics.PreferredBackBufferHeight),
            Shell = new DesktopShell(),
            Seed = (ulong)Random.Shared.NextInt64(),
            StartUtc = DateTime.UtcNow,
            ReadUtc = static () => DateTime.UtcNow,
            LocalOffset = TimeZoneInfo.Local.GetUtcOffset(DateTime.UtcNow),
            Log = Console.Error.WriteLine,
        });
        _start(_host);
        _frameStart = Stopwatch.GetTimestamp();
        _frameUtc = DateTime.UtcNow;
    }

    protected override void Update(GameTime gameTime)
    {
        if (_isToldToEnd)
            Exit();
        if (Sdl.IsAway(Window.Handle))
        {
            _host.Pause();
            Thread.Sleep(50);
        }
        else
            _host.Resume();
        _host.Frame(TakeFrameTime());
    }

    protected override void Draw(GameTime gameTime)
    {
        GraphicsDevice.Clear(new Color(255, 214, 153));
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        _host.Quit();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        foreach (var signal in _endSignals)
            signal.Dispose();
        base.Dispose(disposing);
    }

    private PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        _isToldToEnd = true;
    });

    /// <summary>Real seconds since the last frame. Without a display that sets the beat, frames are held apart.</summary>
    private double TakeFrameTime()
    {
        var seconds = Stopwatch.GetElapsedTime(_frameStart).TotalSeconds;
        if (seconds < ShortestFrame)
        {
            Thread.Sleep(TimeSpan.FromSeconds(ShortestFrame - seconds));
            seconds = Stopwatch.GetElapsedTime(_frameStart).TotalSeconds;
        }

        _frameStart = Stopwatch.GetTimestamp();
        // the stopwatch stands still while the machine sleeps, the system's time does not
        var utc = DateTime.UtcNow;
        var gap = (utc - _frameUtc).TotalSeconds;
        _frameUtc = utc;
        return gap > seconds + SleepGap ? gap : seconds;
    }

    /// <summary>9:16 and as high as the display comfortably shows, its frame and panels counted.</summary>
    private static (int Width, int Height) UprightSize()
    {
        var display = Sdl.UsableDisplay() ?? (1280, 720);
        var height = Math.Min(display.Height * 0.88, display.Width * 0.9 * 16 / 9);
        return ((int)(height * 9 / 16), (int)height);
    }
}
