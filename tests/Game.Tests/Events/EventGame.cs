using Marrowbloom.Board;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Events.LevelTournaments;
using Marrowbloom.Game.Events.LevelTournaments.Slots;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Map;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Boosters;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Tests.Cloud;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tests.Profile;
using Marrowbloom.Game.Tests.Screens;

namespace Marrowbloom.Game.Tests.Events;

/// <summary>The whole game on a day of the calendar, at the map, with levels that are won by one tap.</summary>
internal sealed class EventGame : IDisposable
{
    public const string FiveBegin = "2026-06-04";
    public const string GiftsBegin = "2026-06-07";
    public const string TenBegin = "2026-06-11";
    public const string TrophyBegins = "2026-06-15";

    private const double Stride = 0.05;
    private const string OneTap = "moves 1\ngoals 2 blue\n\n1111\n1111\n1111\n2323";

    public EventGame(string day, int reached = 40, params VerificationDetails[] settings)
        : this(day, reached, EventDays.Fixed, settings)
    {
    }

    public EventGame(string day, int reached, EventDays days, params VerificationDetails[] settings)
    {
        Device = new() { Days = days };
        var paths = TournamentLevelSlots.Packaged[0].Paths
            .Concat(Enumerable.Range(1, 30).Select(level => $"SpecialEvent/Level-{level}"))
            .Concat(Enumerable.Range(reached, 6).Select(level => $"Level-{level}"));
        var levels = new OwnLevels(Path.Combine(Device.Folder, "levels"));
        foreach (var path in paths)
            levels.Draw(path, OneTap);
        Device.Assets = levels.Assets();
        Device.Settings.AddRange([new("showHelp", "false"), .. settings]);
        Device.Start(secondsLater: (StoredText.Date(day)!.Value - new HostOptions().StartUtc).TotalSeconds);
        Device.Reach(reached);
        ProfilePreferences.RateUsDone.Value = true;
        Device.Settle();
    }

    public static LevelTournamentManager Tournament => LevelTournamentManager.Instance;

    public Device Device { get; }

    public GameHost Host => Device.Host;

    public string? Top => Device.Top;

    public void OpenMap() => StackManager.Instance.SpawnUIScreen<EpisodeScreen>();

    /// <summary>Nothing more reaches the disk, and the game starts anew.</summary>
    public void Kill(double secondsLater = 0)
    {
        _ = new Cuts(Host, changesBefore: 0);
        Device.Start(secondsLater: secondsLater).Settle();
    }

    /// <summary>The game is closed, and starts anew without them and their copy.</summary>
    public void LosePreferences()
    {
        Host.Quit();
        foreach (var copy in Directory.GetFiles(Device.Folder, "Preferences*"))
            File.Delete(copy);
        Device.Start().Settle();
    }

    public void Run(double seconds) => Host.Run(seconds, Stride);

    public void Await(Func<bool> test) =>
        Assert.True(Host.RunUntil(test, 60, Stride), $"{Top} is on top, and nothing comes");

    /// <summary>Waits until this window is on top and takes taps. What other areas show on the way is closed.</summary>
    public void Await(string window) => Await(() =>
    {
        if (StackManager.Instance.PeekScreen() is { IsScreen: false } top && top.Name != window
            && top is not IBoosterWindow
            && top.GetType().Namespace is { } area && !area.Contains(".Events.") && !area.Contains(".LevelWon")
            && !area.Contains(".LevelLost"))
            top.Close();
        return Top == window && Host.Gate.IsOpen;
    });

    public void Answer(string window, string button)
    {
        Await(window);
        Run(1);
        Await(window);
        Host.TapText(button);
        Await(() => Top != window);
    }

    /// <summary>Opens the newest level from the map.</summary>
    public void Choose()
    {
        Await(EpisodeScreen.ScreenName);
        Run(3);
        Await(EpisodeScreen.ScreenName);
        StackManager.Instance.Find<EpisodeScreen>()!.OpenBoostScreen(LevelPlan.Newest);
    }

    public GamePlay Play(string? boosterWindow = null)
    {
        Answer(boosterWindow ?? BoostScreen.ScreenName, "Play");
        Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
        return LevelFlow.Running!.Level;
    }

    /// <param name="boosterWindow">The one that opens before the level; none: the usual.</param>
    /// <param name="meanwhile">Happens while the level is open.</param>
    public void Win(string? boosterWindow = null, Action? meanwhile = null)
    {
        var level = WinUpToBonus(boosterWindow, meanwhile);
        Await(() => level.Outcome == LevelOutcome.Won);
    }

    /// <summary>Makes the winning move. The end bonus has begun, and the result is seconds away.</summary>
    public GamePlay WinUpToBonus(string? boosterWindow = null, Action? meanwhile = null)
    {
        var level = Play(boosterWindow);
        meanwhile?.Invoke();
        // whatever a trophy has put on the board, some tap clears two blue pieces
        level.Input.Tap(level.Grid.PlainCells.Select(cell => cell.Place).First(place => place.Row == 1));
        Await(() => level.AskedOnce);
        Run(0.1);
        Assert.Null(level.Outcome);
        return level;
    }

    public void Lose(string? boosterWindow = null)
    {
        Play(boosterWindow);
        LevelFlow.Running!.OnLevelQuit();
    }

    public void Dispose() => Device.Dispose();
}
