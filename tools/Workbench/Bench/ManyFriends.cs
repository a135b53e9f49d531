using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Social.Picker;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Friends;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// A player with 200 friends on the first levels: standing on the map among them, and picking from them.
/// </summary>
internal static class ManyFriends
{
    private const int Friends = 200;
    private const int Frames = 300;
    private const int Openings = 7;

    public static IEnumerable<Figure> Measure()
    {
        using var services = new GameServices { IsInline = true };
        var host = new GameHost(
            new HostOptions { IsHeadless = false, Device = new DeviceFacts { Width = 1080, Height = 1920 } });
        host.Provide<IServices>(services);
        GameStart.Prepare(host);
        SamplePlayer.Reach(12);
        AddFriends(services.Local!.Cloud);
        FriendSamples.LogIn();
        StackManager.Instance.SpawnUIScreen<EpisodeScreen>();
        host.Run(30);

        var bytes = Enumerable.Range(0, Frames).Select(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Step();
            host.Draw();
            return (double)(GC.GetAllocatedBytesForCurrentThread() - before);
        });
        var count = FacebookManager.Friends.Playing.Count;
        yield return new Figure($"a frame on the map with {count} friends allocates", Figure.Median(bytes), 0, "bytes");
        yield return new Figure(
            "  opening their picker", Figure.Median(Enumerable.Range(0, Openings).Select(_ => Open(host))), 16, "ms");
    }

    private static void AddFriends(LocalCloud cloud)
    {
        var network = new FriendsNetwork(cloud);
        for (var number = network.Residents.Count; number < Friends; number++)
        {
            var id = network.OwnerOf(network.LogIn($"Friend {number}"))!.Id;
            var row = new Row
            {
                ["Unique_Id"] = id,
                ["FB_Id"] = id,
                ["LastUnlockedLevel"] = 1 + number % 60,
                ["AvatarId"] = 1 + number % 20,
            };
            cloud.Tables.Put(Tables.Profile, [row]);
        }
    }

    private static double Open(GameHost host)
    {
        var start = Stopwatch.GetTimestamp();
        var picker = StackManager.Instance.SpawnUIScreen<FacebookSendLives>()!;
        host.Step();
        host.Draw();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        picker.Close();
        host.Run(1);
        return time;
    }
}
