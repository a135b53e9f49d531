using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each window opens, finds all its pictures, texts and sounds, and closes.</summary>
internal static class Windows
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        GameStart.Prepare(new GameHost(new HostOptions { Assets = assets }));
        return SampleShow.All().SelectMany(sample => Try(assets, sample));
    }

    private static List<string> Try(AssetStore assets, WindowSample sample)
    {
        var name = sample.Name;
        var faults = new List<string>();
        var host = new GameHost(new HostOptions { Assets = assets, Log = line => faults.Add($"{name}: {line}") });
        try
        {
            GameStart.Prepare(host);
            var window = SampleShow.Show(host, sample);
            host.Run(sample.Seconds);
            host.Draw();
            window.Close();
            host.Run(3);
        }
        catch (Exception error)
        {
            faults.Add($"{name}: {error.Message}");
        }

        return faults;
    }
}
