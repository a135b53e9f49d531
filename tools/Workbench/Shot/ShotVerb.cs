using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Shot;

/// <summary>Photographs the game, drawn by the real renderer without a window.</summary>
internal sealed class ShotVerb : IVerb
{
    public string Name => "shot";

    public string Usage =>
        "[--window Settings | --level 12] [--at 3.0] [--taps \"3,4 5,6\"] [--size 1080x1920] [--lang DE] --out FILE";

    public bool Run(Arguments arguments)
    {
        var file = arguments.Needed("out");
        var (width, height) = arguments.Pair("size", 'x', (1080, 1920));
        var faults = 0;
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Device = new DeviceFacts { Width = width, Height = height },
            Log = line =>
            {
                faults++;
                Console.Error.WriteLine(line);
            },
        });

        Open(host, arguments);
        host.Run(arguments.Number("at", 1));
        using var screen = new OffScreen();
        screen.Draw(host.Draw());
        screen.SavePng(file);
        Console.WriteLine($"{file} {width}x{height}");
        return faults == 0;
    }

    private static void Open(GameHost host, Arguments arguments)
    {
        if (arguments.Has("level"))
            throw new UsageException("no levels yet");
        switch (arguments.Text("window"))
        {
            case null:
                GameStart.Begin(host);
                break;
            case "Gallery":
                Gallery.GalleryScene.Build(host);
                break;
            case var name:
                OpenWindow(host, name, arguments.Text("lang"));
                break;
        }
    }

    private static void OpenWindow(GameHost host, string name, string? language)
    {
        GameStart.Prepare(host);
        if (language is not null)
        {
            LocaleManager.Instance.ChangeLocale(
                Locale.All.FirstOrDefault(locale => locale.LanguageLocale.Equals(language, StringComparison.OrdinalIgnoreCase))
                ?? throw new UsageException($"there is no language '{language}'"));
        }

        StackManager.Instance.SpawnUIScreen("MainMenu");
        if (StackManager.Instance.SpawnUIScreen(name) is null)
            throw new UsageException($"there is no window '{name}' among {string.Join(", ", StackManager.Instance.Names)}");
    }
}
