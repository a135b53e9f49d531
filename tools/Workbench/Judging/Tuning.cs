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
    private const int LastWithFixedForms = 20;

    /// <summary>
    /// Games without a limit: in how many moves each was won tells the share of wins for every limit.
    /// </summary>
    public static Trial Unlimited(Aim aim, LevelDocument level, int games, int firstSeed = FirstSeed) =>
        Trial.Of<CarefulPlayer>(level with { Moves = null }, aim.Number, games, firstSeed);

    /// <summary>The limit that comes nearest to the middle of the wanted share of wins.</summary>
    public static int MovesFor(Aim aim, Trial unlimited) => Enumerable.Range(1, Trial.MostMoves)
        .MinBy(moves => Math.Abs(unlimited.WinsWithin(moves) - (aim.Least + aim.Most) / 2.0));

    /// <summary>
    /// Whether the games that judged a level and those that tuned it put it well within its share of wins.
    /// </summary>
    public static bool IsSafe(Aim aim, int moves, Trial judged, Trial unlimited) =>
        judged.And(unlimited).WinsWithin(moves) is var wins
        && wins >= aim.Least + Margin && (aim.Most == 100 || wins <= aim.Most - Margin);

    /// <summary>
    /// The level with the moves that were judged, with stars from those games, with its look and all its forms.
    /// </summary>
    public static DrawnLevel Finish(DrawnLevel drawn, Verdict verdict) => drawn.Tuned(
        verdict.Level.Moves!.Value, StarRule.Of(verdict.Aim, verdict.Careful, verdict.Casual),
        [.. Forms(drawn, verdict)]).Marked(verdict.Aim.IsMarkedHard);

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
            {
                yield return WithStars(drawn, aim, name == LevelForm.Gentlest && aim.Number > LastWithFixedForms
                    ? GentleForm.Find(drawn, aim, moves) : new(name, (int)Math.Round(moves * share), [1, 2, 3]));
            }
        }
        else if (aim.Event != LevelAims.SpecialEvent)
        {
            var fewer = Enumerable.Range(1, moves - 1)
                .MinBy(limit => Math.Abs(verdict.Careful.Wins - verdict.Careful.WinsWithin(limit) - 11.5));
            yield return WithStars(drawn, aim, new(LevelForm.Upper, fewer, [1, 2, 3]));
        }
    }

    private static LevelForm WithStars(DrawnLevel drawn, Aim aim, LevelForm form)
    {
        var games = aim.IsEarly ? aim.Games : GamesForStars;
        var level = AfterLesson(aim, drawn.Read(form));
        return form with
        {
            Stars = StarRule.Of(aim,
                Trial.Of<CarefulPlayer>(level, aim.Number, games, FirstSeed),
                Trial.Of<CasualPlayer>(level, aim.Number, games, FirstSeed)),
        };
    }
}
