using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;

namespace Marrowbloom.Workbench.Bench;

/// <summary>The map with a tournament, gifts and a trophy run, whose countdowns are all in view.</summary>
internal static class EventMap
{
    private const int Frames = 240;

    private static readonly string[] Running =
        ["EpisodeScreen:gifts", "EpisodeScreen:trophy", "LevelTournament_5_Start"];

    public static IEnumerable<Figure> Measure()
    {
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Device = new DeviceFacts { Width = 1080, Height = 1920 },
        });
        GameStart.Prepare(host);
        SamplePlayer.Reach(24);
        foreach (var sample in SampleShow.All().Where(sample => Running.Contains(sample.Name)))
            sample.Before!();
        StackManager.Instance.SpawnUIScreen(EpisodeScreen.ScreenName);
        host.Run(4);
        // beyond the bare map: two where a gift box and its time lie over a level's number, and one whenever a
        // picture of the garden passes in front
        yield return new Figure("the map with three events, in batches", host.Draw().Batches.Length, 13, "");

        var frames = new long[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Step();
            host.Draw();
            frames[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }

        // one frame a second writes the new times
        var bytes = frames.Order().ElementAt(Frames * 9 / 10);
        yield return new Figure("  a frame on it allocates", bytes, 0, "bytes");
    }
}
