using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;

namespace Marrowbloom.Workbench.Bench;

/// <summary>The map with the buttons of all events and offers, whose countdowns are all in view.</summary>
internal static class EventMap
{
    private const int Frames = 240;

    // long enough for the bee and the petals to get everywhere
    private const int Seconds = 60;

    public static IEnumerable<Figure> Measure()
    {
        var host = new GameHost(new HostOptions
        {
            IsHeadless = false,
            Device = new DeviceFacts { Width = 1080, Height = 1920 },
        });
        host.Provide<IServices>(new GameServices { IsInline = true });
        GameStart.Prepare(host);
        SampleShow.Show(host, BusyMap.Sample);
        host.Run(BusyMap.Sample.Seconds);
        var batches = 0;
        for (var i = 0; i < Seconds * 5; i++)
        {
            host.Run(0.2);
            batches = Math.Max(batches, host.Draw().Batches.Length);
        }

        // four of the ground, one of what stands on it, the player's picture, and pictures and words three times
        yield return new Figure("the map with all its buttons, in batches at most", batches, 12, "");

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
