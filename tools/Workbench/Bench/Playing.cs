using System.Diagnostics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Workbench.Bench;

/// <summary>The rules without a window: opening a level, and what a frame leaves to the collector.</summary>
internal static class Playing
{
    private const int Level = 10;
    private const int Games = 200;

    public static IEnumerable<Figure> Measure()
    {
        var text = ReadLevel();
        var document = LevelReader.Read(text);
        WarmUp(document);
        var start = Stopwatch.GetTimestamp();
        for (ulong seed = 0; seed < Games; seed++)
            Open(new GameHost(), LevelReader.Read(text), seed);
        yield return new Figure(
            "opening a level", Stopwatch.GetElapsedTime(start).TotalMilliseconds / Games, 5, "ms");

        var (idle, move) = Allocate(document);
        yield return new Figure("an idle frame allocates", idle, 0, "bytes");
        yield return new Figure("a frame in mid-move allocates", move, 2048, "bytes");
    }

    /// <summary>The same games with and without a tournament's count, in turns; the quickest run holds.</summary>
    public static Figure CountingBlasts()
    {
        var (document, player) = (LevelReader.Read(ReadLevel()), new LevelPlayer());
        double[] seconds = [0, 0];
        for (ulong seed = 0; seed < Games; seed++)
        {
            var runs = Enumerable.Range(0, 10).Select(run => Time(seed, isCounted: run % 2 == 1)).ToList();
            for (var way = 0; way < seconds.Length; way++)
                seconds[way] += runs.Where((_, run) => run % 2 == way).Min();
        }

        return new("playing while blasts are counted", seconds[1] / seconds[0], 1.02, "x");

        double Time(ulong seed, bool isCounted)
        {
            var start = Stopwatch.GetTimestamp();
            player.Play(document, seed, level =>
            {
                level.BlastCounter.ShowTournamentParticle = isCounted;
                return Tap(level);
            });
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }

    private static string ReadLevel() => new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine)
        .Text($"Xmls/Levels/Level-{Level}")!;

    // the first games also pay for what is made only once
    private static void WarmUp(LevelDocument document)
    {
        var player = new LevelPlayer();
        for (ulong seed = 0; seed < Games; seed++)
            player.Play(document, seed, Tap);
    }

    private static CellPlace? Tap(GamePlay level)
    {
        foreach (var cell in level.Grid.UsableCells)
        {
            if (MatchIndicator.IsMove(cell))
                return cell.Place;
        }

        return null;
    }

    private static GamePlay Open(GameHost host, LevelDocument document, ulong seed)
    {
        var level = new GameObject(host.Root).Add(new GamePlay(document, seed));
        level.SetGamePlay();
        return level;
    }

    // bytes on average while nothing happens, and in the worst frame between a tap and the next
    private static (double Idle, double Move) Allocate(LevelDocument document)
    {
        var host = new GameHost();
        var level = Open(host, document, 1);
        var (idle, idleFrames, move) = (0L, 0, 0L);
        while (level.Outcome is null)
        {
            var isIdle = level.Input.IsOpen;
            var before = GC.GetAllocatedBytesForCurrentThread();
            host.Step();
            var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
            if (isIdle)
            {
                idle += bytes;
                idleFrames++;
                if (Tap(level) is not { } place)
                    break;
                level.Input.Tap(place);
            }
            else
            {
                move = Math.Max(move, bytes);
            }
        }

        return ((double)idle / idleFrames, move);
    }
}
