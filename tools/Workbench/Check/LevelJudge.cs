using Marrowbloom.Board;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Check;

/// <summary>
/// Lets two players play each level many times and tells how they fared: the careful one decides whether the level is as hard
/// as it should be, the casual one whether it forgives. Always the same seeds, so that a change shows.
/// </summary>
internal static class LevelJudge
{
    private static readonly ThreadLocal<LevelPlayer?> Worker = new();

    /// <summary>Prints a line for each level and names those that are not as hard as they should be.</summary>
    public static IEnumerable<string> Judge(
        IReadOnlyList<(int Number, LevelDocument Level)> levels, int games, string variant, TextWriter output)
    {
        if (levels.Count > 0) output.WriteLine("level  careful  casual  moves left  of  95 % in  shuffles  seconds  stars");
        foreach (var (number, drawn) in levels)
        {
            var level = AfterLesson(number, drawn);
            var careful = Play(number, level, games, () => new CarefulPlayer());
            var casual = Play(number, level, games, () => new CasualPlayer());
            var (wins, casualWins) = (Wins(careful), Wins(casual));
            var won = careful.Where(game => game.Report.IsWon).ToArray();
            var movesLeft = At(won.Select(game => game.Report.MovesLeft ?? 0), 0.5);
            var enoughMoves = wins < 95 ? "" : $"{At(won.Select(game => game.Report.MovesMade), 95 / wins)}";
            var shuffles = careful.Average(game => game.Report.Shuffles);
            var seconds = At(won.Select(game => (int)game.Seconds), 0.5);
            var stars = string.Join(' ', Stars([.. won.Select(game => game.Report.Score)]));
            output.WriteLine($"{number,5}  {wins,5:0.0} %  {casualWins,4:0} %  {movesLeft,10}  {level.Moves,2}  {enoughMoves,7}  "
                + $"{shuffles,8:0.00}  {seconds,7}  {stars}");

            var (least, most) = variant.Length == 0 ? Band(number) : (75, 100);
            if (wins < least || wins > most)
                yield return $"level {number}: careful play wins {wins:0.0} %, {least} to {most} % are wanted";
            if (shuffles > 0.1) yield return $"level {number}: the board is shuffled too often";
            // who has not understood the game yet should not lose at once
            if (number <= 5 && Wins(Play(number, level, games, () => new RandomPlayer())) is var luck and < 85)
                yield return $"level {number}: random taps win only {luck:0} %";
            if (wins - casualWins > 25) yield return $"level {number}: casual play wins only {casualWins:0} %";
        }
    }

    /// <summary>The share of careful games that should be won, in percent.</summary>
    private static (int Least, int Most) Band(int number) => number switch
    {
        <= 10 => (98, 100),
        <= 20 => (95, 100),
        27 => (70, 80),
        _ => (93, 100),
    };

    // The lesson of level 11 has the player knock out the cork before the first tap.
    private static LevelDocument AfterLesson(int number, LevelDocument level) => number != 11 ? level : level with
    {
        Cells = [.. level.Cells.Select(
            cell => cell.Cell.Cover == CellCover.Coconut ? new(CellCode.Find(46)!, default) : cell)],
    };

    private readonly record struct Game(LevelReport Report, double Seconds);

    private static Game[] Play(int number, LevelDocument level, int games, Func<HeadlessPlayer> player) =>
        [.. ParallelEnumerable.Range(1, games).WithExecutionMode(ParallelExecutionMode.ForceParallelism)
            .Select(seed =>
            {
                var levels = Worker.Value ??= new LevelPlayer();
                var report = levels.Play(level, (ulong)seed, player().Choose, number);
                return new Game(report, levels.Seconds);
            })];

    private static double Wins(Game[] games) => 100.0 * games.Count(game => game.Report.IsWon) / games.Length;

    // A fifth of the wins earn three stars, at least half two, and all of them one. Where scores lie close together, the
    // lower stars give way, so that each asks for clearly more than the one before.
    private static int[] Stars(int[] scores)
    {
        double three = At(scores, 0.8), two = Math.Min(At(scores, 0.5), three / 1.3);
        double one = Math.Min(0.8 * At(scores, 0.05), two / 1.3);
        return [.. ((double[])[one, two, three]).Select(score => (int)(score / 100) * 100)];
    }

    private static int At(IEnumerable<int> numbers, double share) =>
        numbers.Order().ToArray() is { Length: > 0 } sorted ? sorted[(int)(share * (sorted.Length - 1))] : 0;
}
