using System.Diagnostics;
using System.Globalization;
using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;
using Marrowbloom.Workbench.Shot;

namespace Marrowbloom.Workbench.Bench;

/// <summary>A window in a process of its own, opened to be measured. It says one number and ends.</summary>
internal sealed class Child : IDisposable
{
    public const string Verb = "measured";

    private const double LevelSeconds = 5;

    private static readonly Dictionary<string, Action> Windows = new()
    {
        ["bare"] = static () => new BareWindow(static () => Say(0)).Run(),
        ["game"] = static () => Open(BeginWithServices, static () => Say(0)),
        ["level"] = static () => Open(OpenLevel, static () => { }),
    };

    private readonly string _window;
    private readonly Process _process;
    private readonly string _home = Directory.CreateTempSubdirectory("bench").FullName;

    public Child(string window)
    {
        _window = window;
        // as "dotnet Workbench.dll" the process is the runtime's, which must be told again what to run
        var program = Environment.ProcessPath!;
        string[] library = Path.GetFileNameWithoutExtension(program) == "dotnet"
            ? [Path.Combine(AppContext.BaseDirectory, "Workbench.dll")]
            : [];
        var command = new ProcessStartInfo(program, [.. library, Verb, window])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (OperatingSystem.IsLinux())
        {
            command.Environment["SDL_VIDEODRIVER"] = "offscreen";
            command.Environment["XDG_DATA_HOME"] = _home; // always a new player

            if (window == "level")
            {
                // of the two drivers that do without a graphics card the faster keeps much more than the game's own
                // memory
                command.Environment["GALLIUM_DRIVER"] = "softpipe";
                // the sounds belong to it, also where there is nothing to play them
                command.Environment["ALSOFT_DRIVERS"] = "null";
            }
        }

        _process = Process.Start(command)!;
    }

    /// <summary>The other side.</summary>
    public static int Run(string window)
    {
        Windows[window]();
        return 1;
    }

    /// <summary>Waits for the number.</summary>
    public double Answer() =>
        double.TryParse(_process.StandardOutput.ReadLine(), CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new InvalidOperationException(
                $"the window '{_window}' showed nothing: {_process.StandardError.ReadToEnd()}");

    public void Dispose()
    {
        _process.WaitForExit();
        _process.Dispose();
        Directory.Delete(_home, recursive: true);
    }

    private static void Open(Action<GameHost> start, Action shown) =>
        DesktopGame.Run(new DesktopOptions { Title = "Workbench", FirstPicture = shown }, start);

    // as players come to it, over menu and map, whose textures are kept
    private static void OpenLevel(GameHost host)
    {
        GameStart.Prepare(host);
        SamplePlayer.Reach(LevelStage.Usual);
        StackManager.Instance.SpawnUIScreen("MainMenu");
        host.Root.After(LevelSeconds, static () => StackManager.Instance.SpawnUIScreen("EpisodeScreen"));
        host.Root.After(2 * LevelSeconds, static () => LevelStage.Open(LevelStage.Usual));
        host.Root.After(3 * LevelSeconds, static () => Say(Memory.Read()));
    }

    private static void Say(double number)
    {
        Console.WriteLine(number.ToString(CultureInfo.InvariantCulture));
        Environment.Exit(0);
    }

    private static void BeginWithServices(GameHost host)
    {
        host.Provide<IServices>(new GameServices());
        GameStart.Begin(host);
    }
}
