using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each window opens, finds all its pictures, texts and sounds, and closes.</summary>
internal static class Windows
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        GameStart.Prepare(new GameHost(new HostOptions { Assets = assets }));
        return StackManager.Instance.Names.ToList().SelectMany(name => Try(assets, name));
    }

    private static List<string> Try(AssetStore assets, string name)
    {
        var faults = new List<string>();
        var host = new GameHost(new HostOptions { Assets = assets, Log = line => faults.Add($"{name}: {line}") });
        try
        {
            GameStart.Prepare(host);
            var window = StackManager.Instance.SpawnUIScreen(name);
            host.Run(3);
            host.Draw();
            window?.Close();
            host.Run(3);
        }
        catch (Exception error)
        {
            faults.Add($"{name}: {error.Message}");
        }

        return faults;
    }
}
