using Marrowbloom.Engine.Desktop;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Workbench.Shot;

namespace Marrowbloom.Workbench.Bench;

/// <summary>How many pictures a second the window draws of a screen that nobody touches.</summary>
internal static class Resting
{
    private const int DisplayRate = 60;
    private const int Seconds = 30;

    public static IEnumerable<Figure> Measure() =>
    [
        Measure("the menu", static () => StackManager.Instance.SpawnUIScreen("MainMenu")),
        Measure("the map", static () =>
        {
            SamplePlayer.Reach(40);
            StackManager.Instance.SpawnUIScreen("EpisodeScreen");
        }),
        Measure("a level", static () => LevelStage.Open(LevelStage.Usual)),
    ];

    private static Figure Measure(string what, Action open)
    {
        var device = new DeviceFacts { Width = 1080, Height = 1920 };
        var host = new GameHost(new HostOptions { IsHeadless = false, Device = device });
        GameStart.Prepare(host);
        open();
        host.Run(15);

        // the last touch was long before
        var (pace, pictures, now) = (new FramePace(), 0, 100.0);
        for (var end = now + Seconds; now < end; pictures++)
        {
            var wait = pace.TakeTurn(now, DisplayRate, hasFocus: true, isTouched: false, host.Draw().Foreground);
            host.Frame(wait);
            now += wait;
        }

        return new($"pictures a second of {what} at rest", (double)pictures / Seconds, 31, "");
    }
}
