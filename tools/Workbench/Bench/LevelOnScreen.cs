using System.Diagnostics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Common;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.InLevel;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// A level as it is seen: what its frames leave to the collector, in how many batches they are drawn, and how long the
/// longest one takes while everything goes off at once. Each figure is that of the usual move, so that letters and
/// particles which are made once don't count.
/// </summary>
internal static class LevelOnScreen
{
    // jelly and an order
    private const int Number = 24;
    private const int Games = 7;
    private const int Moves = 6;
    private const double LongestMove = 20;

    // two hints come and go, and all that moves or sounds by itself has its turn
    private const double IdleTime = 15;

    // the first tap takes 12 pieces, which is celebrated
    private const string Harvest = """
        moves 30
        colours blue yellow green red
        goals 900 red

        111154545
        111145454
        111154545
        545454545
        454545454
        """;

    public static IEnumerable<Figure> Measure() => [.. MeasureOn(null), MeasureHarvest()];

    /// <summary>The same on any board; it needs moves and goals that last for seven taps.</summary>
    public static IEnumerable<Figure> MeasureOn(LevelDocument? trial)
    {
        var host = Start();
        var (idle, moves, rainbows) = (new List<Cost>(), new List<Cost>(), new List<Cost>());
        for (var game = 0; game < Games; game++)
        {
            var window = Open(host, trial);
            var level = window.Level!;
            for (var move = 0; move < Moves; move++)
                moves.Add(Play(host, level, cell => IsSmallGroup(level, cell)));

            // all has landed; these frames are drawn too, or the first idle one would
            // make up for what they left undrawn
            Watch(host, 1.6, () => false);
            idle.Add(Watch(host, IdleTime, () => false));
            rainbows.Add(Play(host, level, cell => MakeRainbows(level, cell)));
            StackManager.Instance.Take(window);
            host.Run(1);
        }

        return
        [
            new("an idle frame of a level on the screen allocates", Usual(idle, cost => cost.Bytes), 0, "bytes"),
            new("a frame in mid-move on the screen allocates", Usual(moves, cost => cost.Bytes), 2048, "bytes"),
            new("  in batches", moves.Max(cost => cost.Batches), 8, ""),
            new("the longest frame of two rainbows", Usual(rainbows, cost => cost.Seconds) * 1000, 8, "ms"),
            new("  in batches", rainbows.Max(cost => cost.Batches), 8, ""),
        ];
    }

    private static Figure MeasureHarvest()
    {
        var (host, board) = (Start(), new DrawnLevel(1, Harvest).Read());
        var taps = new List<Cost>();
        for (var game = 0; game < Games; game++)
        {
            var window = Open(host, board);
            taps.Add(Play(host, window.Level!, MatchIndicator.IsMove));
            StackManager.Instance.Take(window);
            host.Run(1);
        }

        return new("a frame of a tap on 12 pieces allocates", Usual(taps, cost => cost.Bytes), 2048, "bytes");
    }

    private static GameHost Start()
    {
        var device = new DeviceFacts { Width = 1080, Height = 1920 };
        var host = new GameHost(new HostOptions { IsHeadless = false, Device = device });
        GameStart.Prepare(host);
        UserProfile.CurrentLevel = Number;
        StackManager.Instance.SpawnUIScreen("MainMenu");
        return host;
    }

    private static GamePlayUI Open(GameHost host, LevelDocument? trial)
    {
        var window = StackManager.Instance.SpawnUIScreen<GamePlayUI>(screen => screen.Trial = trial)!;
        host.Step();
        Watch(host, LongestMove, () => window.Level!.Input.IsOpen);
        return window;
    }

    private static double Usual(List<Cost> costs, Func<Cost, double> what) => Figure.Median(costs.Select(what));

    private static Cost Play(GameHost host, GamePlay level, Predicate<BlockManager> isMeant)
    {
        if (level.Grid.UsableCells.FirstOrDefault(cell => isMeant(cell)) is { } cell)
            level.Input.Tap(cell.Place);
        return Watch(host, LongestMove, () => level.Input.IsOpen || level.AskedOnce);
    }

    private static bool IsSmallGroup(GamePlay level, BlockManager cell) =>
        MatchIndicator.IsMove(cell) && level.Groups.GroupOf(cell).Count is > 1 and < 5;

    private static bool MakeRainbows(GamePlay level, BlockManager cell)
    {
        if (!Targets.IsPlain(cell) || cell[Direction.Right] is not { } next || !Targets.IsPlain(next))
            return false;
        level.Powers.AddPowerEffectToCandy(cell, PowerKind.Rainbow);
        level.Powers.AddPowerEffectToCandy(next, PowerKind.Rainbow);
        return true;
    }

    /// <summary>Plays frame by frame, as a window does, and keeps the worst of everything.</summary>
    private static Cost Watch(GameHost host, double seconds, Func<bool> isOver)
    {
        var worst = default(Cost);
        for (var end = host.Clock.Game + seconds; host.Clock.Game < end && !isOver();)
        {
            var (before, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
            host.Step();
            var picture = host.Draw();
            worst = new Cost(
                Math.Max(worst.Bytes, GC.GetAllocatedBytesForCurrentThread() - before),
                Math.Max(worst.Batches, picture.Batches.Length),
                Math.Max(worst.Seconds, Stopwatch.GetElapsedTime(start).TotalSeconds));
        }

        return worst;
    }

    private readonly record struct Cost(long Bytes, int Batches, double Seconds);
}
