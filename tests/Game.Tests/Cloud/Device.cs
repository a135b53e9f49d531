using Marrowbloom.Board;
using Marrowbloom.Board.Players;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Screens.LevelWon;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tournaments.Leaderboard;
using Marrowbloom.Services;
using Marrowbloom.Services.Common;
using Marrowbloom.Services.Local;
using Marrowbloom.Services.Local.Calendar;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Cloud;

/// <summary>
/// A computer with the whole game on it, which can be started again and again, and the cloud that it uses: the
/// local one, unless its <see cref="Settings"/> name another.
/// </summary>
internal sealed class Device : IDisposable
{
    private readonly string _cloud;

    // rivals and residents follow from the player's id, so it must be the same in every run
    private readonly Ids _ids;
    private GameServices? _services;
    private DateTime _utc = new HostOptions().StartUtc;

    /// <param name="beside">Another device, whose cloud this one shares.</param>
    public Device(Device? beside = null) =>
        (_cloud, _ids) = (beside?._cloud ?? Path.Combine(Folder, "cloud"), beside?._ids ?? new(seed: 1));

    public string Folder { get; } = Directory.CreateTempSubdirectory("device").FullName;

    public GameHost Host { get; private set; } = null!;

    public Faults Faults { get; private set; } = null!;

    public List<string> Log { get; } = [];

    public List<VerificationDetails> Settings { get; } = [];

    /// <summary>When the local cloud runs its events. Their windows would be in the way of most tests.</summary>
    public EventDays Days { get; init; }

    /// <summary>Whether the cloud has the level leaderboards and the prize tournament on.</summary>
    public bool HasRankings { get; init; }

    /// <summary>None: the packaged ones.</summary>
    public AssetStore? Assets { get; set; }

    public IShell Shell { get; init; } = new SilentShell();

    /// <summary>Changes the ports of the side that the game gets.</summary>
    public Func<Ports, GameObject, Ports>? Rewire { get; set; }

    public LocalSide Side => _services!.Local!;

    public ITableStore Cloud => Side.Cloud.Tables;

    public Row? ProfileRow => Cloud.Load(Tables.Profile, new(UserProfile.UniqueId));

    public List<Row> LevelRows => Cloud.QueryAll(new(Tables.Levels, UserProfile.UniqueId));

    public string? Top => StackManager.Instance.PeekScreen()?.Name;

    /// <summary>Wins every level before this one.</summary>
    public static void Reach(int last)
    {
        for (var level = 1; level <= last; level++)
        {
            var isWon = level < last;
            UserProfile.UpdateLevelData(
                new() { LevelNo = level, LevelScore = isWon ? 1000 + level : 0, LevelStar = isWon ? 2 : 0 });
        }

        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = last;
        ProfilePreferences.FreeCoinsGiven.Value = AppPreferences.FirstLevelOnLaunch.Value = 2;
        MapPreferences.IntroDone.Value = true;
        SamplePlayer.KeepUndisturbed();
    }

    /// <summary>
    /// Ends the game that runs and starts the next, up to the main menu: its first sync is still to come.
    /// </summary>
    /// <param name="age">What the player has answered; none: nothing yet.</param>
    /// <param name="secondsLater">For how long the game was not running.</param>
    public Device Start(int? age = 30, double secondsLater = 0)
    {
        End();
        _services = new GameServices { DataFolder = Folder, LocalFolder = _cloud, Ids = _ids };
        Faults = new Faults(new Rewired(_services, Wire));
        Host = new GameHost(new HostOptions
        {
            DataFolder = Folder,
            StartUtc = _utc.AddSeconds(secondsLater),
            Log = Log.Add,
            Shell = Shell,
            Assets = Assets,
        });
        Host.Provide<IServices>(Faults);
        if (age is { } years)
            SamplePlayer.TellAge(years);
        GameStart.Begin(Host, [.. Settings, .. KeyManager.PackagedFields(Host.Assets)]);
        Host.Run(0.2);
        return this;
    }

    /// <summary>
    /// Starts a game with what the disk has of this one now, as after a kill, and with a cloud that knows nothing.
    /// </summary>
    public Device StartCopy()
    {
        Host.Files.Flush();
        var copy = new Device { Assets = Assets, Days = Days, HasRankings = HasRankings };
        copy.Settings.AddRange(Settings);
        foreach (var file in Directory.GetFiles(Folder).Select(file => Path.GetFileName(file)).Except(["Running"]))
            File.Copy(Path.Combine(Folder, file), Path.Combine(copy.Folder, file));
        copy._utc = Host.Clock.Utc;
        return copy.Start();
    }

    /// <summary>Lets the launch's sync, or any other, run to its end with all that follows it.</summary>
    public Device Settle()
    {
        Host.Run(8);
        return this;
    }

    public void Sync()
    {
        DataBaseManager.GetUserProfileData();
        Host.Run(3);
    }

    public void OpenMap()
    {
        StackManager.Instance.SpawnUIScreen<EpisodeScreen>();
        Host.Run(4);
    }

    /// <summary>
    /// Lets the careful player play a level up to its result, past the level's list, and returns the type in its
    /// record.
    /// </summary>
    public string Win(int number)
    {
        WinUpToBonus(number);
        Assert.True(Host.RunUntil(() =>
        {
            if (Top == LeaderBoardScreen.ScreenName)
                StackManager.Instance.PeekScreen()!.Close();
            return Top == LevelComplete.ScreenName;
        }));
        return UserProfile.GetLevelData(number)!.LevelType;
    }

    /// <summary>The same up to the end bonus.</summary>
    public GamePlay WinUpToBonus(int number)
    {
        UserProfile.CurrentLevel = number;
        StackManager.Instance.SpawnUIScreen<GamePlayUI>();
        Assert.True(Host.RunUntil(() => LevelFlow.Running is not null));
        var (level, player) = (LevelFlow.Running!.Level, new CarefulPlayer());
        while (Host.RunUntil(() => level.Input.IsOpen || level.AskedOnce) && !level.AskedOnce)
            level.Input.Tap(player.Choose(level)!.Value);
        return level;
    }

    /// <summary>
    /// Writes rows as another device of this player would, which has come so far and holds so many coins.
    /// </summary>
    public void PlayElsewhere(string id, int last, int coins, string socialId = "1")
    {
        Cloud.Save(
            Tables.Profile,
            new Row { ["Unique_Id"] = id, ["LastUnlockedLevel"] = last, ["Coin"] = coins, ["FB_Id"] = socialId });
        for (var level = 1; level < last; level++)
        {
            Cloud.Save(
                Tables.Levels,
                new Row { ["Unique_Id"] = id, ["LevelNo"] = level, ["LevelScore"] = 5000 + level, ["LevelStar"] = 3 });
        }
    }

    /// <summary>Changes an attribute of the player's row, as an operator would.</summary>
    public void Put(string attribute, Value value) =>
        Cloud.Update(Tables.Profile, new(UserProfile.UniqueId), [Change.Set(attribute, value)]);

    public void SetConstant(string name, string value) =>
        Cloud.Save(Tables.Constants, new Row { ["ConstantName"] = name, ["ConstantValue"] = value });

    /// <summary>Ends the game and closes its cloud.</summary>
    public void End()
    {
        if (_services is null)
            return;
        Host.Quit();
        _utc = Host.Clock.Utc;
        _services.Dispose();
    }

    public void Dispose()
    {
        End();
        Directory.Delete(Folder, recursive: true);
    }

    private Ports Wire(Ports ports, GameObject owner)
    {
        if (Days != EventDays.Packaged && _services!.Local is { Cloud.Keepers: var keepers })
        {
            var tables = keepers.OfType<CalendarKeeper>().Select(keeper => keeper.Table).ToList();
            keepers.RemoveAll(keeper => keeper is CalendarKeeper);
            if (Days == EventDays.Fixed)
                keepers.AddRange(tables.Select(table => new CalendarKeeper(table, FixedDays.Calendar)));
        }

        if (!HasRankings && _services!.Local is not null)
        {
            SetConstant("LCLeaderBoardLevelSlot", "0");
            SetConstant("AmazonGameOn_Enable", "false");
        }

        return Rewire?.Invoke(ports, owner) ?? ports;
    }

    private sealed class Rewired(IServices services, Func<Ports, GameObject, Ports>? rewire) : IServices
    {
        public Ports Open(ServiceSide side, GameObject owner)
        {
            var ports = services.Open(side, owner);
            return rewire?.Invoke(ports, owner) ?? ports;
        }
    }
}
