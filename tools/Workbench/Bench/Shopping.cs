using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Purchases;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Purchases;
using Marrowbloom.Game.Store.Shops;
using Marrowbloom.Services;

namespace Marrowbloom.Workbench.Bench;

/// <summary>A player who has won every level opens the shop, looks at it and is granted a bundle.</summary>
internal static class Shopping
{
    private const int Times = 15;
    private const int IdleFrames = 600;

    public static IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("bench").FullName;
        using var services = new GameServices();
        // with a window, where no step waits for the disk
        var host = new GameHost(new HostOptions { DataFolder = folder, IsHeadless = false });
        host.Provide<IServices>(services);
        GameStart.Prepare(host);
        SamplePlayer.Reach(UserProfile.TotalLevels);
        host.Run(2);

        var openings = Enumerable.Range(0, Times).Select(_ =>
        {
            StackManager.Instance.Find<ShopScreen>()?.Close();
            host.Run(1);
            return Time(host, () => StackManager.Instance.OpenCoinShopScreen(""));
        });
        yield return new("opening the shop", Figure.Median(openings), 16, "ms");

        host.Files.Flush();
        yield return new(
            "  ten idle seconds allocate", Figure.Median(Enumerable.Range(0, 5).Select(_ => Idle(host))), 0, "bytes");

        var bundle = GoodsCatalogue.InAppData[^2].Sku;
        var grants = Enumerable.Range(0, Times)
            .Select(number => Time(host, () => InAppDataManager.Instance.Grant(new Receipt($"{number}", bundle))));
        yield return new("  granting a bundle", Figure.Median(grants), 8, "ms");
        host.Quit();
        Directory.Delete(folder, recursive: true);
    }

    private static double Idle(GameHost host)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < IdleFrames; frame++)
        {
            host.Step();
            host.Draw();
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private static double Time(GameHost host, Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        host.Step();
        host.Draw();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
