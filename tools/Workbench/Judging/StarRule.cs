namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// The star scores that won games suggest. Most of a score is the end bonus, yet the bar must live in play: nine wins
/// in ten have the first star before the bonus. The casual player gets the second in two wins of three, the careful one
/// the third in one of three. Each asks for clearly more than the one before; the lower ones give way.
/// </summary>
internal static class StarRule
{
    private const double Step = 1.3;
    private const int LastGenerousLevel = 10;

    public static int[] Of(Aim aim, Trial careful, Trial casual)
    {
        var (two, three) = aim is { IsEarly: true, Number: <= LastGenerousLevel }
            ? (Score(casual, 0.05), Score(casual, 0.5))
            : (Score(casual.Won.Any() ? casual : careful, 1 / 3.0), Score(careful, 2 / 3.0));
        three = Round(three);
        two = Round(Math.Min(two, three / Step));
        var one = Trial.At(careful.And(casual).Won.Select(game => game.ScoreBeforeBonus), 0.1);
        return [Round(Math.Min(one, two / Step)), two, three];
    }

    private static int Score(Trial trial, double share) => Trial.At(trial.Won.Select(game => game.Score), share);

    private static int Round(double score) => Math.Max(100, (int)(score / 100) * 100);
}
