using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>Many games of one level by one kind of player, with seeds that follow each other.</summary>
internal sealed class Trial(LevelReport[] games)
{
    /// <summary>A goal that takes longer is out of reach.</summary>
    public const int MostMoves = 60;

    private static readonly ThreadLocal<LevelPlayer?> Worker = new();

    public IReadOnlyList<LevelReport> Games => games;

    public IEnumerable<LevelReport> Won => games.Where(game => game.IsWon);

    /// <summary>Of a hundred games.</summary>
    public double Wins => WinsWithin(int.MaxValue);

    /// <summary>The moves of the median win.</summary>
    public int UsualMoves => At(Won.Select(game => game.MovesMade), 0.5);

    /// <summary>In a game.</summary>
    public double Shuffles => games.Average(game => game.Shuffles);

    public bool HasFailedShuffle => games.Any(game => game.Outcome == LevelOutcome.NoMatch);

    /// <summary>
    /// Plays on the calling thread. A level without a limit is given up after <see cref="MostMoves"/>.
    /// </summary>
    public static Trial Of<TPlayer>(LevelDocument level, int number, int games, int firstSeed)
        where TPlayer : HeadlessPlayer, new() =>
        new([.. Enumerable.Range(firstSeed, games).Select(seed => Play(level, number, seed, new TPlayer()))]);

    /// <summary>The number that this share of the numbers does not exceed; 0 of none.</summary>
    public static int At(IEnumerable<int> numbers, double share) =>
        numbers.Order().ToArray() is { Length: > 0 } sorted ? sorted[(int)(share * (sorted.Length - 1))] : 0;

    public double WinsWithin(int moves) =>
        100.0 * games.Count(game => game.IsWon && game.MovesMade <= moves) / games.Length;

    public Trial And(Trial other) => new([.. games, .. other.Games]);

    private static LevelReport Play(LevelDocument level, int number, int seed, HeadlessPlayer player)
    {
        // a game that ends in an exception takes its host along
        var levels = Worker.Value ?? new();
        Worker.Value = null;
        var report = levels.Play(
            level, (ulong)seed,
            game => (game.MoveCount ?? MostMoves - game.MovesMade) > 0 ? player.Choose(game) : null, number);
        Worker.Value = levels;
        return report;
    }
}
