using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Workbench.Gallery;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Photographs or records the game without a window, drawn by the real renderer; or shows the same scene in one.</summary>
internal sealed class ShotVerb : IVerb
{
    private const string GalleryName = "Gallery";

    public string Name => "shot";

    public string Usage =>
        "[--window Settings|Gallery] [--level 12] [--at 3.0] [--taps \"3,4 Hammer 5,6 3,4=Bomb\"] [--moves 5] [--frames 8 [--step 0.05]] " +
        "[--size 1080x1920] [--lang DE] [--reached 20] [--wheel -5] [--set NAME=VALUE]... --out FILE.png|FILE.wav (without: in a window)";

    public bool Run(Arguments arguments)
    {
        if (!arguments.Has("out"))
        {
            var options = new DesktopOptions { Title = "Workbench" };
            return DesktopGame.Run(options, host => Open(host, arguments)) == 0;
        }

        var file = arguments.Needed("out");
        var (width, height) = arguments.Pair("size", 'x', (1080, 1920));
        var faults = 0;
        var recorder = IsSound(file) ? new Recorder(Console.WriteLine) : null;
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Device = new DeviceFacts { Width = width, Height = height },
            OpenSound = () => recorder,
            Log = line =>
            {
                faults++;
                Console.Error.WriteLine(line);
            },
        });

        Open(host, arguments);
        if (arguments.Has("level") && !arguments.Has("window"))
        {
            LevelStage.Play(host, arguments.Text("taps") ?? "");
            LevelStage.PlayOn(host, arguments.Whole("moves", 0));
        }

        host.Run(arguments.Number("at", 1));
        if (!arguments.Has("level"))
            TapPixels(host, arguments.Text("taps") ?? "");
        if (arguments.Has("wheel"))
        {
            host.Input.Wheel((float)arguments.Number("wheel", 0));
            host.Run(0.5);
        }

        if (recorder is not null)
            return recorder.Save(file) && faults == 0;
        using var screen = new OffScreen();
        var frames = arguments.Whole("frames", 1);
        for (var i = 1; i <= frames; i++)
        {
            var name = frames == 1 ? file : $"{Path.ChangeExtension(file, null)}-{i:00}.png";
            screen.Draw(host.Draw());
            screen.SavePng(name);
            Console.WriteLine($"{name} {width}x{height}");
            host.Run(arguments.Number("step", 0.05));
        }

        return faults == 0;
    }

    private static bool IsSound(string file) => Path.GetExtension(file).Equals(".wav", StringComparison.OrdinalIgnoreCase);

    private static void Open(GameHost host, Arguments arguments)
    {
        var name = arguments.Text("window");
        if (name is null && !arguments.Has("level"))
        {
            GameStart.Begin(host, Settings(host, arguments));
            return;
        }

        GameStart.Prepare(host, Settings(host, arguments));
        if (arguments.Has("reached"))
            Progress.Reach(arguments.Whole("reached", 1));
        if (arguments.Text("lang") is { } language)
            LocaleManager.Instance.ChangeLocale(FindLocale(language));
        if (arguments.Has("level"))
            LevelStage.Open(arguments.Whole("level", 1));
        else
            StackManager.Instance.SpawnUIScreen("MainMenu");
        if (name is null)
            return;
        if (arguments.Has("level"))
            LevelStage.Play(host, arguments.Text("taps") ?? "");
        if (name == GalleryName)
        {
            GalleryScene.Build(host);
            return;
        }

        if (StackManager.Instance.SpawnUIScreen(name) is null)
            throw new UsageException($"there is no window '{name}' among {string.Join(", ", StackManager.Instance.Names)}");
    }

    private static VerificationDetails[] Settings(GameHost host, Arguments arguments) =>
    [
        .. arguments.All("set").Select(setting => setting.Split('=', 2) is [var name, var value]
            ? new VerificationDetails(name, value)
            : throw new UsageException($"--set {setting} is not NAME=VALUE")),
        .. KeyManager.PackagedFields(host.Assets),
    ];

    private static void TapPixels(GameHost host, string taps)
    {
        foreach (var tap in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var (x, y) = Arguments.Pair(tap, ',');
            host.Tap(x, y);
            host.Run(1);
        }
    }

    private static Locale FindLocale(string code) =>
        Locale.All.FirstOrDefault(locale => locale.LanguageLocale.Equals(code, StringComparison.OrdinalIgnoreCase))
        ?? throw new UsageException($"there is no language '{code}'");
}
