using System.Diagnostics;
using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Bench;

/// <summary>
/// How fast the casual player plays without a window, on one core: plain pieces, and the slowest level.
/// </summary>
internal static class Pace
{
    private const int Suspects = 20;

    private static readonly string Plain = "moves 30\ncolours blue yellow green red\ngoals 900 red\n\n"
        + string.Join('\n', Enumerable.Repeat("ooooooooo", LevelDocument.MostRows));

    public static IEnumerable<Figure> Measure()
    {
        var (player, board) = (new LevelPlayer(), new DrawnLevel(1, Plain).Read());
        var levels = PackagedLevel.All(new AssetStore(ContentFolder.Find(), downloaded: null, Console.Error.WriteLine),
            Console.Error.WriteLine).FindAll(level => level.Form.Length == 0);

        // a glance at every level, which also warms the code up, then a long look at the slowest
        var slowest = levels.OrderByDescending(level => Milliseconds(player, level.Level, games: 2)).Take(Suspects)
            .Select(level => (level.Aim.Name, Time: Quickest(player, level.Level, games: 30)))
            .MaxBy(level => level.Time);
        var plain = Quickest(player, board, games: 300);
        yield return new Figure("playing 30,000 moves with plain pieces", 30_000 * plain, 1000, "ms");
        yield return new Figure($"a move on the slowest, {slowest.Name}", slowest.Time / plain, 10, "x");
    }

    private static double Quickest(LevelPlayer player, LevelDocument level, int games) =>
        Enumerable.Range(0, 3).Min(_ => Milliseconds(player, level, games));

    // of one move, with its share of the opening and the end bonus
    private static double Milliseconds(LevelPlayer player, LevelDocument level, int games)
    {
        var start = Stopwatch.GetTimestamp();
        var moves = Enumerable.Range(1, games)
            .Sum(seed => player.Play(level, (ulong)seed, new CasualPlayer().Choose).MovesMade);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / moves;
    }
}
