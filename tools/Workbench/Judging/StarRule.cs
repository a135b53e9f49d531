namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// The star scores that won games suggest. Most of a score is the end bonus, yet the bar must live in play: nine wins
/// in ten have the first star before the bonus. Where that would put it at the very edge of the bar, it asks for more,
/// as long as every win reaches it with the bonus. The casual player gets the second in two wins of three, the careful
/// one the third in one of three. Each asks for clearly more than the one before; the lower ones give way.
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
        var wins = careful.And(casual);
        var inPlay = Trial.At(wins.Won.Select(game => game.ScoreBeforeBonus), 0.1);
        var one = Math.Max(inPlay, Math.Min(Score(wins, 0), ClearOfEdge(three)));
        return [Round(Math.Min(one, two / Step)), two, three];
    }

    public static IEnumerable<string> Faults(Verdict verdict)
    {
        var clear = ClearOfEdge(verdict.Level.StarScores[2]);
        // one poor win may have kept it there, and these games may lack such a one: only a clear case counts
        if (verdict.Level.StarScores[0] < clear && Score(verdict.Careful.And(verdict.Casual), 0) >= 2 * clear)
            yield return "the first star stands at the edge of the bar, and every win has far more points";
    }

    // a tenth of the bar, on which the third star stands at nine tenths
    private static int ClearOfEdge(int three) => (int)Math.Ceiling(three / 900.0) * 100;

    private static int Score(Trial trial, double share) => Trial.At(trial.Won.Select(game => game.Score), share);

    private static int Round(double score) => Math.Max(100, (int)(score / 100) * 100);
}
