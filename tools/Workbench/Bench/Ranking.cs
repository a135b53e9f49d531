using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Tournaments.Parts;
using Marrowbloom.Game.Tournaments.Slot;

namespace Marrowbloom.Workbench.Bench;

/// <summary>A ranking of a hundred rows is opened and scrolled, and a level counts its blasts.</summary>
internal static class Ranking
{
    private const int Times = 15;
    private const int Frames = 200;

    public static IEnumerable<Figure> Measure()
    {
        var host = new GameHost(new HostOptions());
        GameStart.Prepare(host);
        var entries =
            Ranks.Of(Enumerable.Range(1, 100).Select(i => new RankEntry($"Gardener {i}", 900 - i, IsOwn: i == 60)));
        RankingWindow? window = null;
        var openings = Enumerable.Range(0, Times).Select(_ =>
        {
            window?.Close();
            host.Run(1);
            var start = Stopwatch.GetTimestamp();
            window = StackManager.Instance.SpawnUIScreen<RankingWindow>(
                SlotKind.Star.RankingScreen, one => one.Show(entries));
            host.Step();
            host.Draw();
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        });
        yield return new("opening a ranking of 100", Figure.Median(openings), 16, "ms");

        host.Run(1);
        var scroll = window!.List!.Children.OfType<UiScroll>().Single();
        yield return new(
            "  scrolling through it allocates", Figure.Median(Enumerable.Range(0, 3).Select(_ => Scroll(host, scroll))),
                0, "bytes");
        host.Quit();
        yield return Playing.CountingBlasts();
    }

    private static double Scroll(GameHost host, UiScroll scroll)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame <= Frames; frame++)
        {
            scroll.Share = 1 - (float)frame / Frames;
            host.Step();
            host.Draw();
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
