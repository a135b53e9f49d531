using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Window.Tests;

/// <summary>The real window, handled as players do.</summary>
[Collection(nameof(UnseenScreen))]
public sealed partial class MainWindowTests
{
    private const string Title = "Marrowbloom test";
    private const uint Red = 0xFF0000;

    private readonly ConcurrentQueue<string> _heard = new();
    private readonly ManualResetEventSlim _mayGoOn = new();
    private GameHost? _host;
    private UiField _field = null!;
    private int _result = -1;

    [Fact]
    public void The_game_hears_of_all_that_is_done_to_its_window()
    {
        using var screen = new UnseenScreen();
        var options = new DesktopOptions { Title = Title, Log = _heard.Enqueue, FirstPicture = () => _mayGoOn.Wait() };
        var game = new Thread(() => _result = DesktopGame.Run(options, Begin));
        game.IsBackground = true;
        game.Start();
        try
        {
            Handle(screen, game);
        }
        finally
        {
            // a window whose screen is taken away would end the tests without a word
            _mayGoOn.Set();
            _host?.Post(() => _host.Shell.CloseWindow());
            game.Join(5000);
        }
    }

    private void Handle(UnseenScreen screen, Thread game)
    {
        Wait.Until(() => !game.IsAlive || screen.Count(Red) > 0, "the window shows nothing");
        Assert.SkipWhen(_result == 1, $"nothing here can draw: {string.Join(' ', _heard)}");
        var window = screen.Do($"search --onlyvisible --name \"^{Title}$\"");

        // the game is held at its very first picture; the mouse's arrow may hide a few pixels of it
        var (width, height) = (_host!.Device.Width, _host.Device.Height);
        Assert.Contains($"{width}x{height}", screen.Do($"getwindowgeometry {window}"));
        Wait.Until(() => screen.Count(Red) > width * height - 500, "the first picture is not whole");
        Assert.Equal(1, MayScreenSleep());
        _mayGoOn.Set();

        // the window is one large text field
        screen.Do($"windowactivate --sync {window} mousemove --window {window} 200 300 click 1 type Bud");
        Wait.Until(() => _field.Text == "Bud", "no typed letters come in");
        _host.Post(() =>
        {
            _host.Shell.Clipboard = "+\n";
            _heard.Enqueue("copied");
        });
        Expect("copied");
        screen.Do("key BackSpace ctrl+v");
        Wait.Until(() => _field.Text == "Bu+", "nothing is pasted");
        screen.Start("setxkbmap", "ru").WaitForExit();
        screen.Do("key BackSpace");
        Wait.Until(() => _field.Text == "Bu", "the last letter stays");
        screen.Do("key ctrl+55"); // the V's own key, which writes another letter now
        Wait.Until(() => _field.Text == "Bu+", "nothing is pasted with the keys of another alphabet");
        screen.Start("setxkbmap", "us").WaitForExit();
        screen.Do("key Home Delete Right x End Left y");
        Wait.Until(() => _field.Text == "uxy+", "the caret doesn't move");
        screen.Do("key Escape");
        Expect("back");

        screen.Do($"windowsize {window} 800 600");
        Wait.Until(() => screen.Count(Red) is > 400_000 and <= 480_000, "the picture doesn't follow the window");

        // another window in front is no reason to stop
        screen.Start("xmessage", "hello");
        Wait.Until(() => screen.Do("getwindowfocus") != window, "the other window gets no focus");
        var clock = _host.Clock.Game;
        Wait.Until(() => _host.Clock.Game > clock + 0.5, "the game stands still without the focus");
        Assert.Empty(_heard);

        screen.Do($"windowminimize {window}");
        Expect("paused");
        clock = _host.Clock.Game;
        Thread.Sleep(300);
        Assert.Equal(clock, _host.Clock.Game);
        screen.Do($"windowactivate --sync {window}");
        Expect("resumed");

        var mayClose = false;
        _host.MayClose = () =>
        {
            _heard.Enqueue("asked");
            return mayClose;
        };
        screen.Do("key alt+F4");
        Expect("asked");
        mayClose = true;
        screen.Do("key alt+F4");
        Expect("asked");
        Expect("paused");
        Expect("quitting");
        Assert.True(game.Join(60_000));
        Assert.Equal(0, _result);
    }

    private void Begin(GameHost host)
    {
        _host = host;
        host.Paused.Connect(host.Root, () => _heard.Enqueue("paused"));
        host.Resumed.Connect(host.Root, () => _heard.Enqueue("resumed"));
        host.Quitting.Connect(host.Root, () => _heard.Enqueue("quitting"));
        host.Input.BackPressed.Connect(host.Root, () => _heard.Enqueue("back"));
        var canvas = new UiCanvas(host.Root);
        new UiPlain(canvas) { Tint = new Colour(1, 0, 0) }.Fill();
        _field = new UiField(canvas, TextStyle.Plain);
        _field.Fill();
        _field.Entered.Connect(host.Root, _ => _heard.Enqueue("entered"));
    }

    [LibraryImport("libSDL2-2.0.so.0", EntryPoint = "SDL_IsScreenSaverEnabled")]
    private static partial int MayScreenSleep();

    private void Expect(string news)
    {
        string? heard = null;
        Wait.Until(() => _heard.TryDequeue(out heard), $"the game never hears '{news}'");
        Assert.Equal(news, heard);
    }
}
