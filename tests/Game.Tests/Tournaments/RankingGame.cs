using Marrowbloom.Board;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Services.Local.Calendar;
using Marrowbloom.Services.Testing;

namespace Marrowbloom.Game.Tests.Tournaments;

/// <summary>The whole game at the map on a day of the calendar, with the rankings as its only events.</summary>
internal sealed class RankingGame : IDisposable
{
    public const string StarsBegin = "2026-06-05";
    public const string BlastsBegin = "2026-06-09";
    public const string PrizesBegin = "2026-06-13";
    public const double Day = 86400;

    private const double Stride = 0.05;

    // one tap makes a rainbow and wins with all stars and seven moves left
    private const string OneTap = "moves 8\ngoals 2 blue\nstars 10 20 30\n\n1111\n1111\n1111\n2323";

    public RankingGame(string day, int reached = 40, Action<Device>? prepare = null)
    {
        Device.Assets = new OwnLevels(Path.Combine(Device.Folder, "levels")).Draw($"Level-{reached}", OneTap).Assets();
        Device.Settings.Add(new("showHelp", "false"));
        Device.Rewire = (ports, _) =>
        {
            Device.Side.Cloud.Keepers.RemoveAll(keeper => keeper is CalendarKeeper
                && new[] { Tables.LevelTournaments, Tables.GiftTournaments, Tables.TrophyTournaments }
                .Contains(keeper.Table));
            return ports;
        };
        prepare?.Invoke(Device);
        Device.Start(secondsLater: (StoredText.Date(day)!.Value - new HostOptions().StartUtc).TotalSeconds);
        Device.Reach(reached);
        ProfilePreferences.RateUsDone.Value = true;
        ProfilePreferences.GameUserName.Value = "Ann";
        Run(12);
    }

    public Device Device { get; } = new() { Days = EventDays.Fixed, HasRankings = true };

    public GameHost Host => Device.Host;

    /// <summary>Hammers, rainbows and bombs.</summary>
    public static (int, int, int) Powers =>
        (UserProfile.GetPowerCount(1), UserProfile.GetPowerCount(7), UserProfile.GetPowerCount(8));

    public void Run(double seconds) => Host.Run(seconds, Stride);

    public void Restart(double secondsLater = 0, Func<Call, Fault?>? rule = null)
    {
        Device.Start(secondsLater: secondsLater);
        if (rule is not null)
            Device.Faults.Rule = call => rule(call);
        Run(12);
    }

    public void OpenMap() => StackManager.Instance.SpawnUIScreen<EpisodeScreen>();

    /// <summary>Waits until this window is on top and takes taps. Any other popup is closed.</summary>
    public Window Await(string window)
    {
        var hasCome = Host.RunUntil(
            () =>
            {
                if (StackManager.Instance.PeekScreen() is { IsScreen: false } top && top.Name != window)
                    top.Close();
                return Device.Top == window && Host.Gate.IsOpen;
            },
            60,
            Stride);
        Assert.True(hasCome, $"{Device.Top} is on top, and {window} does not come");
        return StackManager.Instance.PeekScreen()!;
    }

    /// <summary>Plays the level that was reached at first, up to its win.</summary>
    public void Win(int number = 40)
    {
        var level = WinUpToBonus(number);
        Assert.True(Host.RunUntil(() => level.Outcome == LevelOutcome.Won, 60, Stride));
    }

    /// <summary>Makes the winning move. The end bonus has begun, and the result is seconds away.</summary>
    public GamePlay WinUpToBonus(int number = 40)
    {
        UserProfile.CurrentLevel = number;
        var level = StackManager.Instance.SpawnUIScreen<GamePlayUI>()!.Level!;
        Assert.True(Host.RunUntil(() => level.Input.IsOpen && Device.Top == GamePlayUI.ScreenName, 60, Stride));
        level.Input.Tap(level.Grid.PlainCells.Select(cell => cell.Place).First(place => place.Row == 1));
        Assert.True(Host.RunUntil(() => level.AskedOnce, 60, Stride));
        return level;
    }

    public void Dispose() => Device.Dispose();
}
