/*
 * Shows each sample window in a game host of its own, so that no state of one host carries over to
 * the next, and collects whatever goes wrong as faults under the sample's name.
 */
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Services;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each window opens, finds all its pictures, texts and sounds, and closes.</summary>
internal static class Windows
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        Prepare(new GameHost(new HostOptions { Assets = assets }));
        return SampleShow.All().SelectMany(sample => Try(assets, sample));
    }

    private static void Prepare(GameHost host)
    {
        host.Provide<IServices>(new GameServices());
        GameStart.Prepare(host);
    }

    private static List<string> Try(AssetStore assets, WindowSample sample)
    {
        var name = sample.Name;
        var faults = new List<string>();
        // Each line the host logs counts as a fault, from its preparation until after the window
        // has closed.
        var host = new GameHost(new HostOptions { Assets = assets, Log = line => faults.Add($"{name}: {line}") });
        try
        {
            Prepare(host);
            var window = SampleShow.Show(host, sample);
            host.Run(sample.Seconds);
            host.Draw();
            window.Close();
            // The host runs on after Close, so that faults which show only while the window goes
            // away are caught too.
            host.Run(3);
        }
        catch (Exception error)
        {
            faults.Add($"{name}: {error.Message}");
        }

        return faults;
    }
}
