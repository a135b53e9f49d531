using Marrowbloom.Board;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Results;
using Marrowbloom.Game.Store.Shops;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tests.Screens;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Store;

/// <summary>A grown-up player on the local services, whose taps go through the real windows.</summary>
internal sealed class Shopper : IDisposable
{
    private const int Level = 12;

    private readonly string _folder = Directory.CreateTempSubdirectory("shopper").FullName;
    private readonly GameServices _services = new();
    private readonly bool _isOnDisk;
    private readonly VerificationDetails[] _settings;
    private DateTime _utc = new HostOptions().StartUtc;

    /// <param name="isOnDisk">The player's files outlast a start.</param>
    /// <param name="settings">What differs from the packaged game.</param>
    public Shopper(bool isOnDisk = false, params VerificationDetails[] settings)
    {
        (_isOnDisk, _settings) = (isOnDisk, settings);
        new OwnLevels(_folder).Draw($"Level-{Level}", "moves 1\ngoals 90 blue\n\n11oooo\noooooo\noooooo");
        Start();
    }

    public GameHost Host { get; private set; } = null!;

    public Faults Faults { get; private set; } = null!;

    public ITableStore Cloud => _services.Local!.Cloud.Tables;

    public static string? Top => StackManager.Instance.PeekScreen()?.Name;

    public static SkuData Product(string ending) =>
        GoodsCatalogue.InAppData.First(product => product.Sku.EndsWith(ending, StringComparison.Ordinal));

    /// <summary>The price of a coin pack, counted from the smallest.</summary>
    public static string Pack(int number) => Product($"dash.coins{number}").Price;

    /// <summary>Starts the game, without a word to the one that ran, and waits on the map for the first sync.</summary>
    public void Start(double hoursLater = 0)
    {
        if (Host is not null)
        {
            Host.Files.Flush();
            _utc = Host.Clock.Utc.AddHours(hoursLater);
        }

        Host = new GameHost(new HostOptions
        {
            DataFolder = _isOnDisk ? Path.Combine(_folder, "data") : null,
            Assets = new OwnLevels(_folder).Assets(),
            StartUtc = _utc,
        });
        Host.Provide<IServices>(Faults = new Faults(_services));
        GameStart.Prepare(Host, [.. _settings, .. KeyManager.PackagedFields(Host.Assets)]);
        SamplePlayer.TellAge();
        Consent.Instance.UserAgeFetched();
        for (var level = 1; level <= Level; level++)
            UserProfile.CreatenodeWithDefaultValue(level);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = Level;
        SamplePlayer.KeepUndisturbed();
        StackManager.Instance.SpawnUIScreen<EpisodeScreen>();
        Run(10);
    }

    /// <summary>Lets time pass with a disk that keeps up.</summary>
    public void Run(double seconds)
    {
        for (var run = 0.0; run < seconds; run += 0.25)
        {
            Host.Run(0.25, 0.05);
            Host.Files.Flush();
        }
    }

    public void Await(string window)
    {
        for (var tries = 0; tries < 240 && (Top != window || !Host.Gate.IsOpen); tries++)
            Run(0.25);
        Assert.Equal(window, Top);
        Run(0.5);
    }

    public void Tap(string window, string text)
    {
        Await(window);
        Host.TapText(text);
    }

    /// <summary>Closes all that lies above the map.</summary>
    public void ToMap()
    {
        for (var tries = 0; tries < 8 && Top != EpisodeScreen.ScreenName; tries++)
        {
            Await(Top!);
            Host.Back();
            Run(1);
        }

        Await(EpisodeScreen.ScreenName);
    }

    public void OpenShop()
    {
        ToMap();
        StackManager.Instance.OpenCoinShopScreen(EpisodeScreen.ScreenName);
    }

    /// <summary>Presses a price, pays at the till and closes the thanks.</summary>
    public void Buy(string window, string price)
    {
        Tap(window, price);
        Tap("PracticeTill", "Buy");
        Tap(PurchaseSuccess.ScreenName, "OK");
        Run(1);
    }

    public void BuyCoins(string price)
    {
        OpenShop();
        Buy(ShopScreen.ScreenName, price);
    }

    public void Sync()
    {
        DataBaseManager.GetUserProfileData();
        Run(3);
    }

    /// <summary>Earns an offer by a purchase at this price, and waits until it is on sale.</summary>
    public void MeetOffer(string price)
    {
        BuyCoins(price);
        Sync();
        Await(PreviousOfferScreen.ScreenName);
        Host.Run(900, 0.05);
        Await(OfferScreen.ScreenName);
    }

    /// <summary>Opens the level and waits until the board is the player's.</summary>
    public GamePlay Play()
    {
        if (Top != "BoostScreen")
            StackManager.Instance.SpawnUIScreen("BoostScreen");
        Tap("BoostScreen", "Play");
        Assert.True(Host.RunUntil(() => LevelFlow.Running is { Level.Input.IsOpen: true }));
        return LevelFlow.Running!.Level;
    }

    /// <summary>Plays the level's last move, which leads to the offer to go on.</summary>
    public void RunOutOfMoves()
    {
        var level = Play();
        level.MoveCount = 1;
        level.Input.Tap(level.Grid.Cells.First(cell => level.Groups.GroupOf(cell).Count > 1).Place);
        Await("Rescue");
    }

    public void Dispose()
    {
        Host.Files.Flush();
        _services.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
