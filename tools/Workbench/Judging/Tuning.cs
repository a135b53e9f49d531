using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements.Nuts;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Workbench.Judging;

/// <summary>Finds the moves of a level, of its forms, and the stars for each, by playing it.</summary>
internal static class Tuning
{
    public const int FewestMoves = 15;
    public const int MostMoves = 40;

    /// <summary>Games that tune are other games than those that judge.</summary>
    public const int FirstSeed = 1_000_001;

    /// <summary>By so many points a share of wins keeps clear of its limits, so that other games agree.</summary>
    public const double Margin = 2;

    private const int GamesForStars = 40;
    private const int GamesForGentlest = 100;
    private const int GamesToBeSure = 300;

    /// <summary>
    /// Games without a limit: in how many moves each was won tells the share of wins for every limit.
    /// </summary>
    public static Trial Unlimited(Aim aim, LevelDocument level, int games, int firstSeed = FirstSeed) =>
        Trial.Of<CarefulPlayer>(level with { Moves = null }, aim.Number, games, firstSeed);

    /// <summary>The limit that comes nearest to the middle of the wanted share of wins.</summary>
    public static int MovesFor(Aim aim, Trial unlimited) => Enumerable.Range(1, Trial.MostMoves)
        .MinBy(moves => Math.Abs(unlimited.WinsWithin(moves) - (aim.Least + aim.Most) / 2.0));

    /// <summary>
    /// Whether the games that judged a level, and more besides, put it well within its share of wins.
    /// </summary>
    public static bool IsSafe(Aim aim, LevelDocument level, Trial judged) =>
        judged.And(Trial.Of<CarefulPlayer>(level, aim.Number, GamesToBeSure, 2 * FirstSeed)).Wins is var wins
        && wins >= aim.Least + Margin && (aim.Most == 100 || wins <= aim.Most - Margin);

    /// <summary>
    /// The level with the moves that were judged, with stars from those games, and with all its forms.
    /// </summary>
    public static DrawnLevel Finish(DrawnLevel drawn, Verdict verdict) => drawn.Tuned(
        verdict.Level.Moves!.Value, StarRule.Of(verdict.Aim, verdict.Careful, verdict.Casual),
        [.. Forms(drawn, verdict)]);

    /// <summary>The board that the player has when the lesson is over.</summary>
    public static LevelDocument AfterLesson(Aim aim, LevelDocument level) =>
        aim is not { IsEarly: true, Number: 11 } ? level : level with
        {
            // the lesson of the hammer knocks the cork out before the first tap
            Cells = [.. level.Cells.Select(cell =>
                cell.Cell.Cover?.Kind is CoconutKind ? new(CellCode.Find(46)!, default) : cell)],
        };

    private static IEnumerable<LevelForm> Forms(DrawnLevel drawn, Verdict verdict)
    {
        var (aim, moves) = (verdict.Aim, verdict.Level.Moves!.Value);
        if (aim.Event.Length == 0)
        {
            foreach (var (name, share) in LevelForm.OfMap(aim.Number))
                yield return Form(drawn, verdict, name, (int)Math.Round(moves * share));
        }
        else if (aim.Event != LevelAims.SpecialEvent)
        {
            var fewer = Enumerable.Range(1, moves - 1)
                .MinBy(limit => Math.Abs(verdict.Careful.Wins - verdict.Careful.WinsWithin(limit) - 11.5));
            yield return Form(drawn, verdict, LevelForm.Upper, fewer);
        }
    }

    private static LevelForm Form(DrawnLevel drawn, Verdict verdict, string name, int moves)
    {
        var aim = verdict.Aim;
        var games = aim.IsEarly ? aim.Games : GamesForStars;
        var level = AfterLesson(aim, drawn.Read(new(name, moves, [1, 2, 3])));
        if (name == LevelForm.Gentlest)
        {
            var unlimited = Unlimited(aim, level, GamesForGentlest);

            // a hundred games tell a low share less surely than a high one
            var least = Math.Clamp(LevelAims.LeastOfGentlest(verdict.Careful.Wins) + 2 * Margin, 85, 98);
            while (moves < Trial.MostMoves && unlimited.WinsWithin(moves) < least) moves++;
            level = level with { Moves = moves };
        }

        return new(name, moves, StarRule.Of(aim,
            Trial.Of<CarefulPlayer>(level, aim.Number, games, FirstSeed),
            Trial.Of<CasualPlayer>(level, aim.Number, games, FirstSeed)));
    }
}
