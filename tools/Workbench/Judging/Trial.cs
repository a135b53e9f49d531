using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>Many games of one level by one kind of player, with seeds that follow each other.</summary>
internal sealed class Trial(PlayedGame[] games)
{
    /// <summary>A goal that takes longer is out of reach.</summary>
    public const int MostMoves = 60;

    private const int TooLongDead = 8;
    private const int TooLongBare = 5;

    private static readonly ThreadLocal<LevelPlayer?> Worker = new();

    public IReadOnlyList<PlayedGame> Games => games;

    public IEnumerable<LevelReport> Won => games.Where(game => game.IsWon).Select(game => game.Report);

    /// <summary>Of a hundred games.</summary>
    public double Wins => WinsWithin(int.MaxValue);

    /// <summary>The moves of the median win.</summary>
    public int UsualMoves => At(Won.Select(game => game.MovesMade), 0.5);

    /// <summary>In a game.</summary>
    public double Shuffles => games.Average(game => game.Report.Shuffles);

    /// <summary>Of a hundred games, those in which no shuffle could bring a move any more.</summary>
    public double Buried => 100.0 * games.Count(game => game.Report.Outcome == LevelOutcome.NoMatch) / games.Length;

    public bool HasFailedShuffle => Buried > 0;

    /// <summary>Of a hundred games, those that ended before the moves did.</summary>
    public double LostEarly => 100.0 * games.Count(game => game.IsLostEarly) / games.Length;

    /// <summary>Of a hundred games, those in which a needed field lay dead for too long.</summary>
    public double WithDeadField => 100.0 * games.Count(game => game.DeadMoves >= TooLongDead) / games.Length;

    /// <summary>Of a hundred games, those in which a fifth of the board lay bare for too long.</summary>
    public double WithBareBoard => 100.0 * games.Count(game => game.BareMoves >= TooLongBare) / games.Length;

    /// <summary>Of a hundred moves of the median win, those at its end that only collect plain pieces.</summary>
    public int Counting => At(
        from game in games
        where game.IsWon
        select 100 * game.CountingMoves / game.Report.MovesMade, 0.5);

    /// <summary>
    /// Plays on the calling thread. A level without a limit is given up after <see cref="MostMoves"/>.
    /// </summary>
    public static Trial Of<TPlayer>(LevelDocument level, int number, int games, int firstSeed)
        where TPlayer : HeadlessPlayer, new()
    {
        var fields = new FieldWatch(level);
        return new([.. Enumerable.Range(firstSeed, games)
            .Select(seed => Play(level, number, seed, new TPlayer(), fields.Begin()))]);
    }

    /// <summary>The number that this share of the numbers does not exceed; 0 of none.</summary>
    public static int At(IEnumerable<int> numbers, double share) =>
        numbers.Order().ToArray() is { Length: > 0 } sorted ? sorted[(int)(share * (sorted.Length - 1))] : 0;

    public double WinsWithin(int moves) =>
        100.0 * games.Count(game => game.IsWon && game.MovesMade <= moves) / games.Length;

    public Trial And(Trial other) => new([.. games, .. other.Games]);

    private static PlayedGame Play(
        LevelDocument level, int number, int seed, HeadlessPlayer player, Func<GamePlay, int> watch)
    {
        // a game that ends in an exception takes its host along
        var levels = Worker.Value ?? new();
        Worker.Value = null;
        var deadMoves = 0;
        var bare = new BareWatch();
        var (counting, countingMoves) = (new CountWatch(), 0);
        var report = levels.Play(level, (ulong)seed, Choose, number);
        Worker.Value = levels;
        return new(report, deadMoves, bare.Longest, countingMoves);

        CellPlace? Choose(GamePlay game)
        {
            deadMoves = watch(game);
            bare.Look(game);
            countingMoves = counting.Look(game);
            return (game.MoveCount ?? MostMoves - game.MovesMade) > 0 ? player.Choose(game) : null;
        }
    }
}
