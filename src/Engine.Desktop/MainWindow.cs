using System.Diagnostics;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop.Drawing;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Hosting;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// The game's window: gives the host its frames, tells it what happens to the window, and draws its picture.
/// </summary>
internal sealed class MainWindow : Game
{
    private const string Icon = "program/window-icon";
    private const double SleepGap = 5;
    private const int LeastSide = 270;

    private readonly DesktopOptions _options;
    private readonly PosixSignalRegistration[] _endSignals = [];
    private readonly Preparation _preparation;
    private readonly FramePace _pace = new();
    private GameHost _host = null!;
    private Renderer? _renderer;
    private WindowEvents? _events;
    private NetworkWatch? _network;
    private long _frameStart;
    private DateTime _frameUtc;
    private bool _hasPicture;
    private bool _isTouched;
    private ulong _foreground;
    private volatile bool _isToldToEnd;

    public MainWindow(DesktopOptions options, Action<GameHost> start, Preparation preparation)
    {
        if (!Sdl.HasDisplay)
            throw new PlatformNotSupportedException(
                "No display was found to open the window on. Start the game from a desktop.");
        _options = options;
        _preparation = preparation;
        var (width, height) = UprightSize();
        preparation.Begin(start, new DesktopShell(Exit), width, height, Sdl.DisplayDpi() ?? 96);
        _ = new GraphicsDeviceManager(this) // the window finds it by itself
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            GraphicsProfile = GraphicsProfile.HiDef,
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
        var least = (int)(LeastSide * Sdl.DisplayScale());
        Sdl.SetMinimumSize(Window.Handle, least, least);
        Sdl.LetScreenSleep(); // MonoGame forbids it
        _host = _preparation.Host;
        if (_host.Assets.Data(Icon) is { } icon)
            Sdl.SetIcon(Window.Handle, icon);
        _renderer = new Renderer(GraphicsDevice, _preparation.Pages);
        _events = new WindowEvents(_host.Input, () => _isToldToEnd = true);
    }

    /// <summary>
    /// The window is still hidden. All that would keep it black or broken once it is seen happens now.
    /// </summary>
    protected override void BeginRun()
    {
        // one pixel of the picture is enough to have textures and shaders made
        var whole = GraphicsDevice.Viewport;
        GraphicsDevice.Viewport = new Viewport(0, 0, 1, 1);
        _renderer!.Draw(_host.Draw());
        GraphicsDevice.Viewport = whole;
        // the window was made in another size, and some drivers learn of the new one only when a picture is handed over
        GraphicsDevice.Present();
    }

    protected override void Update(GameTime gameTime)
    {
        if (_isToldToEnd)
            Exit();
        if (!_hasPicture)
            return; // the first picture is ready: it is seen before the game goes on
        if (Sdl.IsMinimised(Window.Handle))
        {
            _host.Pause();
            SuppressDraw();
            Thread.Sleep(50);
        }
        else
            _host.Resume();
        var shown = GraphicsDevice.PresentationParameters;
        if (shown.BackBufferWidth != _host.Device.Width || shown.BackBufferHeight != _host.Device.Height)
            _host.Device = _host.Device with { Width = shown.BackBufferWidth, Height = shown.BackBufferHeight };
        _isTouched = _host.Input.HasWork;
        _host.Frame(TakeFrameTime());
    }

    protected override void Draw(GameTime gameTime)
    {
        var picture = _host.Draw();
        _foreground = picture.Foreground;
        _renderer!.Draw(picture);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        if (!_hasPicture)
        {
            _hasPicture = true;
            _options.FirstPicture?.Invoke();
            // What was unpacked ahead lies in textures now, and the collector by itself would not look there again.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            _preparation.OpenSpeakers();
            _network = _options.WatchesNetwork ? new NetworkWatch(_host) : null;
            // not earlier: a slow way to the first picture would count as a sleep of the machine
            (_frameStart, _frameUtc) = (Stopwatch.GetTimestamp(), DateTime.UtcNow);
        }

        // here and not before the frame's work, so that what the player does meanwhile is in the next picture
        var now = Stopwatch.GetElapsedTime(0).TotalSeconds;
        var wait = _pace.TakeTurn(
            now, Sdl.RefreshRate(Window.Handle), Sdl.HasFocus(Window.Handle), _isTouched, _foreground);
        if (_pace.IsAtRest)
            Sdl.AwaitEvent(wait);
        else
            Thread.Sleep(TimeSpan.FromSeconds(wait));
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        // a system that is shutting down waits for no answer
        if (!_isToldToEnd && !_host.TryClose())
        {
            args.Cancel = true;
            if (Sdl.IsMinimised(Window.Handle))
                Sdl.Restore(Window.Handle); // closed from the taskbar, and now the game asks something
            return;
        }

        _host.Quit();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        foreach (var signal in _endSignals)
            signal.Dispose();
        _network?.Dispose();
        _events?.Dispose();
        _renderer?.Dispose();
        base.Dispose(disposing);
    }

    private PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        _isToldToEnd = true;
    });

    /// <summary>Real seconds since the last frame.</summary>
    private double TakeFrameTime()
    {
        var seconds = Stopwatch.GetElapsedTime(_frameStart).TotalSeconds;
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
