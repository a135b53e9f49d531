using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Store.Adverts;
using Marrowbloom.Game.Store.Daily;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local.Friends;
using Marrowbloom.Services.Testing;
using Marrowbloom.Workbench.Live.Books;

namespace Marrowbloom.Workbench.Live;

/// <summary>
/// What outlasts each run of the game: the clock, the data folder and the local services. All time passes through
/// <see cref="Wait"/>, so that whoever watches sees every step.
/// </summary>
internal sealed class Computer : IDisposable
{
    public const double Step = GameHost.LongestStep;

    // saves wait for the disk itself, so one in memory is taken where there is one
    private const string InMemory = "/dev/shm";

    private readonly Persona _persona;
    private readonly RandomStream _seeds;
    private readonly AssetStore _assets;
    private readonly GameServices _services;
    private readonly string _folder = NewFolder();

    private GameHost? _host;
    private DeviceFacts _device;
    private DateTime _now;
    private bool _isMade;

    /// <param name="persona">Who plays on it.</param>
    /// <param name="seed">Decides all that happens there.</param>
    /// <param name="now">Its clock.</param>
    /// <param name="cloud">The folder of a cloud that it shares; none: one of its own, in memory.</param>
    public Computer(Persona persona, int seed, DateTime now, string? cloud = null)
    {
        (_persona, _seeds, _device, _now) = (persona, new((ulong)seed), persona.Device, now);
        _assets = new AssetStore(ContentFolder.Find(), downloaded: null, Log);
        _services = new GameServices { DataFolder = _folder, LocalFolder = cloud, Ids = new(seed) };
        Services = new Faults(_services);
    }

    /// <summary>Hears the true time after each step: another device may go on meanwhile.</summary>
    public Action<DateTime>? Reached { get; set; }

    /// <summary>A game has made its managers.</summary>
    public event Action? Started;

    /// <summary>It has taken a step, or come back. What that saves is not on the disk yet.</summary>
    public event Action? Stepped;

    /// <summary>Nothing waits for the disk.</summary>
    public event Action? Saved;

    public event Action<string>? Logged;

    public Faults Services { get; }

    public ICloud? Cloud => _services.Local?.Cloud;

    public GameHost Host => _host ?? throw new InvalidOperationException("no game runs");

    public bool IsRunning => _host is not null;

    public DateTime Now => _host?.Clock.Utc ?? _now;

    /// <summary>The player has let it use the cloud when nobody watched.</summary>
    public bool HasAgreed { get; private set; }

    /// <summary>How far its clock was set forward.</summary>
    public TimeSpan Ahead { get; private set; }

    public DateTime TrueTime => Now - Ahead;

    /// <summary>
    /// Writes after every step. Otherwise the disk works only when the game waits for it: a far slower one than any,
    /// and far cheaper to play.
    /// </summary>
    public bool IsDiskQuick { get; set; }

    public static string NewFolder() => Directory.Exists(InMemory)
        ? Directory.CreateDirectory(Path.Combine(InMemory, $"live{Guid.NewGuid():N}")).FullName
        : Directory.CreateTempSubdirectory("live").FullName;

    /// <summary>Starts the game, and returns as soon as it has read the player's files.</summary>
    public void Start()
    {
        _isMade = false;
        Open();
        Host.Files.Writer!.IsByHand = true;
        GameStart.Begin(Host, Settings());
        while (Host.Find<StackManager>() is null)
            Host.Step(Step);
        _isMade = true;
        Started?.Invoke();
        Look();
    }

    /// <summary>Leaves the files of a player who has come so far, and earned so many coins.</summary>
    public void Install(int level, int coins = 0)
    {
        Open();
        GameStart.Prepare(Host, Settings());
        SamplePlayer.Reach(level);
        UserProfile.ResetCoins(UserProfile.CoinBalance + coins);
        DailyRewardManager.Forget();
        AdPreferences.BoostVideoBtnHelp.Delete();
        Quit();
    }

    /// <summary>The player connects this device with their account, before anybody watches.</summary>
    /// <returns>What it holds then.</returns>
    public Purse Connect(string name)
    {
        Open();
        SamplePlayer.TellAge(_persona.Age);
        GameStart.Begin(Host, Settings());
        Host.Run(8, Step);
        FacebookManager.Login();
        Host.RunUntil(() => StackManager.Instance.Find<LocalLogin>() is not null, atMost: 5, Step);
        Host.Input.Type(new string('\b', LocalLogin.LongestName) + name + "\n");
        Host.Run(8, Step);
        if (!SocialIdentity.IsKnown)
            throw new InvalidOperationException("the login has failed");
        var held = Purse.Held();
        Quit();
        HasAgreed = true;
        Services.Calls.Clear();
        return held;
    }

    /// <summary>Loses the file with the player's goods, and the copy before it.</summary>
    public void LosePurse()
    {
        foreach (var copy in Directory.GetFiles(_folder, "UserData.xml*"))
            File.Delete(copy);
    }

    /// <summary>Lets the game run, at most until something holds.</summary>
    public void Wait(double seconds, Func<bool>? until = null)
    {
        var seen = Host.Clock.Game;
        var end = seen + seconds - Step / 2;
        Host.RunUntil(IsOver, seconds, Step);

        bool IsOver()
        {
            if (Host.Clock.Game > seen)
                Look();
            seen = Host.Clock.Game;
            return seen >= end || until?.Invoke() == true;
        }
    }

    /// <summary>Time goes by with the window minimised, or with the game closed.</summary>
    public void Pass(TimeSpan time)
    {
        if (!IsRunning)
        {
            _now += time;
            Reached?.Invoke(TrueTime);
            return;
        }
        Host.Pause();
        Write();
        Host.Frame(time.TotalSeconds);
        Host.Resume();
        Look();
    }

    public void SetClock(TimeSpan by)
    {
        _now += by;
        Ahead += by;
        _host?.Clock.Utc += by;
    }

    public void Quit()
    {
        Host.Quit();
        Write();
        End();
    }

    /// <summary>Ends the game with what the disk has of it.</summary>
    public void End() => (_now, _device, _host) = (Now, Host.Device, null);

    public void Write()
    {
        var writer = Host.Files.Writer!;
        writer.WaitUntilIdle();
        if (_isMade && writer.Waiting.Saves == 0)
            Saved?.Invoke();
    }

    public void Dispose()
    {
        _services.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private void Open()
    {
        _host = new GameHost(new HostOptions
        {
            DataFolder = _folder,
            Assets = _assets,
            Device = _device,
            Seed = _seeds.NextBits(),
            StartUtc = _now,
            Log = Log,
        });
        _host.Provide<IServices>(Services);
    }

    private VerificationDetails[] Settings() => [.. _persona.Settings, .. new Installation(static _ => null).Settings];

    private void Look()
    {
        Stepped?.Invoke();
        Services.Calls.Clear();
        if (IsDiskQuick || Host.Files.Writer!.Waiting.Listeners > 0)
            Write();
        Reached?.Invoke(TrueTime);
    }

    private void Log(string line) => Logged?.Invoke(line);
}
