using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// A player who has won every level meets the local cloud: all levels go up, and come down to a new device.
/// </summary>
internal static class Syncing
{
    public static IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            // the first sync of a process compiles its code
            Sync(Path.Combine(folder, "warm"), "first", id: "");
            var up = Sync(folder, "first", id: "");
            var down = Sync(folder, "second", UserProfile.UniqueId);
            return
            [
                new($"a sync that sends {UserProfile.TotalLevels} levels", up.All, 1000, "ms"),
                new("  its longest step", up.LongestStep, 30, "ms"),
                new($"a sync that brings {UserProfile.LevelDetails.Count} levels", down.All, 1000, "ms"),
                new("  its longest step", down.LongestStep, 30, "ms"),
            ];
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static Times Sync(string folder, string device, string id)
    {
        using var services = new GameServices { LocalFolder = Path.Combine(folder, "cloud") };
        var host = new GameHost(new HostOptions { DataFolder = Path.Combine(folder, device), IsHeadless = false });
        host.Provide<IServices>(services);
        GameStart.Prepare(host);
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = true;
        UserProfile.UniqueId = id;
        if (id.Length == 0)
        {
            var levels = Enumerable.Range(2, UserProfile.TotalLevels - 1);
            UserProfile.StoreAllLevels(
                levels.Select(level => new LevelData { LevelNo = level, LevelScore = 900 }), "1");
        }

        host.Step();
        var (start, longest) = (Stopwatch.GetTimestamp(), 0.0);
        var sync = DataBaseManager.UploadProgress();
        while (!sync.HasArrived)
        {
            var step = Stopwatch.GetTimestamp();
            host.Step(0.000001);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(step).TotalMilliseconds);
            Thread.Yield();
        }

        var all = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        host.Quit();
        return sync.Reply.IsOk ? new(all, longest) : throw new InvalidOperationException(sync.Reply.Error);
    }

    private readonly record struct Times(double All, double LongestStep);
}
