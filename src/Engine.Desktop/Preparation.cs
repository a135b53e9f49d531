using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// What can be done while the graphics driver opens the window. Beside reading, the game's start is played once without a
/// window: so its code is compiled when the real one begins.
/// </summary>
internal sealed class Preparation
{
    public required AssetStore Assets { get; init; }

    public required DeviceFacts Device { get; init; }

    /// <summary>None on a machine without sound.</summary>
    public required Speakers? Speakers { get; init; }

    public static Preparation Run(DesktopOptions options, Action<GameHost> start)
    {
        var content = ContentFolder.Find();
        var speakers = Task.Run(() => Speakers.Open(content, options.Log));
        var assets = new AssetStore(content, downloaded: null, options.Log);
        var page = Task.Run(() => assets.Preload(options.FirstPage));
        var device = Machine.Read();
        try
        {
            var rehearsal = new GameHost(new HostOptions { Assets = assets, Device = device });
            start(rehearsal);
            rehearsal.Step();
            rehearsal.Draw();
        }
        catch (Exception)
        {
            // the real start will meet the same fault and tell of it
        }

        page.Wait();
        return new Preparation { Assets = assets, Device = device, Speakers = speakers.Result };
    }
}
