using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.Levels;
using Marrowbloom.Game.Tournaments.Leaderboard;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The whole game without a window, at the map, with levels that the test draws itself.</summary>
internal sealed class PlayedGame : IDisposable
{
    private readonly string _levels = Directory.CreateTempSubdirectory("levels").FullName;

    /// <param name="newest">The level that the player has reached, and is about to play.</param>
    /// <param name="sketch">That level, as it is drawn.</param>
    /// <param name="areas">What the test adds to the game.</param>
    public PlayedGame(int newest = 1, string sketch = "moves 10\n\no", params IEnumerable<Area> areas)
        : this(newest, sketch, services: null, areas)
    {
    }

    /// <summary>The same with services, for a player who has consented to them.</summary>
    public PlayedGame(int newest, string sketch, IServices? services, params IEnumerable<Area> areas)
        : this(newest, sketch, services, settings: [], areas)
    {
    }

    /// <summary>The same in a build with settings of its own.</summary>
    public PlayedGame(
        int newest,
        string sketch,
        IServices? services,
        IReadOnlyList<VerificationDetails> settings,
        params IEnumerable<Area> areas)
    {
        Host = new GameHost(new HostOptions { Assets = Levels.Draw($"Level-{newest}", sketch).Assets() });
        if (services is not null)
        {
            Host.Provide(services);
            SamplePlayer.TellAge();
        }

        Managers.Make(Host, settings.Count > 0 ? new KeyManager(settings) : null, areas);
        if (services is not null)
            Consent.Instance.UserAgeFetched();
        for (var level = 1; level <= newest; level++)
            UserProfile.CreatenodeWithDefaultValue(level);
        UserProfile.LastUnlokedLevel = UserProfile.CurrentLevel = newest;
        SamplePlayer.KeepUndisturbed();
        StackManager.Instance.SpawnUIScreen("EpisodeScreen");
        Host.Run(1);
        Await(() => Host.Gate.IsOpen); // the player has arrived
    }

    public GameHost Host { get; }

    public string? Top => StackManager.Instance.PeekScreen()?.Name;

    public GamePlay Level => LevelFlow.Running!.Level;

    private OwnLevels Levels => new(_levels);

    /// <summary>Puts something that is no level in the place of a packaged one.</summary>
    public void Spoil(int level)
    {
        Levels.Write($"Level-{level}.xml", "<Level/>");
        Host.Assets.Refresh();
    }

    /// <summary>Opens the booster screen.</summary>
    public void Choose()
    {
        StackManager.Instance.SpawnUIScreen("BoostScreen");
        Host.Run(1);
    }

    /// <summary>Opens the level from the booster screen and waits until the board is the player's.</summary>
    public void Play()
    {
        if (Top != "BoostScreen")
            Choose();
        Host.TapText("Play");
        Await(() => LevelFlow.Running is { Level.Input.IsOpen: true });
    }

    /// <summary>Taps a cell of the board and waits until the player is on again or the level has ended.</summary>
    public void Tap(CellPlace cell)
    {
        Level.Input.Tap(cell);
        Await(() => Level.Outcome is not null || Level.Input.IsOpen);
    }

    /// <summary>A level's leaderboard that stands before it is passed.</summary>
    public void Await(string window) => Await(() =>
    {
        if (Top == LeaderBoardScreen.ScreenName && window != Top)
            StackManager.Instance.PeekScreen()!.Close();
        return Top == window;
    });

    /// <summary>Waits for a window and taps what it offers.</summary>
    public void Answer(string window, string text)
    {
        Await(window);
        Host.Run(1);
        Host.TapText(text);
    }

    public void Await(Func<bool> test) => Assert.True(Host.RunUntil(test), $"{Top} is on top, and nothing comes");

    public void Dispose() => Directory.Delete(_levels, recursive: true);
}
