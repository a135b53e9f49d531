using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Desktop.Drawing;
using Marrowbloom.Engine.Desktop.Platform;
using Marrowbloom.Engine.Desktop.Sound;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// Does beside the window what needs no window: while the graphics driver opens it, the host is made, the game begins,
/// and the pages of the first picture are unpacked.
/// </summary>
internal sealed class Preparation
{
    private readonly Lazy<Task<Speakers?>> _speakers;
    private readonly Task<HostOptions> _machine;
    private Task<GameHost>? _host;

    public Preparation(DesktopOptions options)
    {
        var content = ContentFolder.Find();
        _speakers = new(() => Task.Run(() => Speakers.Open(content, options.Log)));
        _machine = Task.Run(() => ReadMachine(options, content));
    }

    /// <summary>The running game. Whoever asks first waits until its first picture can be drawn.</summary>
    public GameHost Host =>
        (_host ?? throw new InvalidOperationException("the game has not begun")).GetAwaiter().GetResult();

    /// <summary>What the first picture is drawn from; complete when the host is there.</summary>
    public PagesAhead Pages { get; } = new();

    /// <summary>Begins the game in a window of this size.</summary>
    public void Begin(Action<GameHost> start, IShell shell, int width, int height, float dpi) => _host = Task.Run(() =>
    {
        var machine = _machine.GetAwaiter().GetResult();
        var device = machine.Device with { Width = width, Height = height, Dpi = dpi };
        var host = new GameHost(machine with { Device = device, Shell = shell });
        start(host);
        Pages.Read(host.Draw());
        return host;
    });

    /// <summary>
    /// Begins to open the speakers. That takes as long as the window's own start and would hold it up: it is time once
    /// the first picture is seen.
    /// </summary>
    public void OpenSpeakers() => _ = _speakers.Value;

    private HostOptions ReadMachine(DesktopOptions options, string content) =>
        new()
        {
            IsHeadless = false,
            DataFolder = options.DataFolder,
            Device = Machine.Read(),
            Assets = new AssetStore(content, downloaded: null, options.Log),
            Seed = (ulong)Random.Shared.NextInt64(),
            ReadTime = options.ReadTime,
            Log = options.Log,
            OpenSound = () => _speakers.Value.GetAwaiter().GetResult(),
        };
}
