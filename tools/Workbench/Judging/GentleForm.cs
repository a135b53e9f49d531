using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// The form for a player who is stuck. The casual player judges it, since he needs it: some more moves where they do,
/// and else powers that keep dropping in and smaller orders.
/// </summary>
internal static class GentleForm
{
    private const int Least = 80;
    private const int Most = 95;
    private const double FewestMoves = 1.1;
    private const double MostMoves = 1.8;

    // other games miss by chance
    private const int Wished = 86;
    private const int Games = 100;
    private const int Blink = 20;

    // points by which the first few games may miss
    private const int FarMiss = 20;

    // from here on the form comes after six lost tries, and may ask for less
    private const int FirstWithSmallerGoals = 81;

    private static readonly (int PowersEvery, int ShareOfGoals)[] Helps =
        [(0, 100), (4, 100), (3, 90), (3, 80), (2, 70), (2, 55), (1, 40)];

    /// <summary>The form without its stars: the least help with which the casual player wins often enough.</summary>
    public static LevelForm Find(DrawnLevel drawn, Aim aim, int plainMoves)
    {
        var (fewest, most) = Limits(plainMoves);
        var form = new LevelForm(LevelForm.Gentlest, most, [1, 2, 3]);
        foreach (var (powers, share) in Helps.Where(help =>
            help.ShareOfGoals == 100 || aim.Number >= FirstWithSmallerGoals))
        {
            form = form with { PowersEvery = powers, ShareOfGoals = share };
            var level = drawn.Read(form);
            var trial = Play(level, aim, Blink, firstSeed: 1);
            if (trial.Wins < Wished - FarMiss)
                continue;
            trial = trial.And(Play(level, aim, Games - Blink, 1 + Blink));
            if (trial.Wins < Wished)
                continue;
            trial = trial.And(Play(level, aim, Games, Tuning.FirstSeed));
            for (var moves = fewest; moves <= most; moves++)
            {
                if (trial.WinsWithin(moves) >= Wished)
                    return form with { Moves = moves };
            }
        }

        return form;
    }

    public static IEnumerable<string> Faults(
        Aim aim, LevelDocument plain, LevelDocument gentle, int firstSeed, int slack, int times = 1)
    {
        var (fewest, most) = Limits(plain.Moves!.Value);
        var wins = Play(gentle, aim, times * Games, firstSeed).Wins;
        if (gentle.Moves > most)
            yield return $"the gentle form has {gentle.Moves} moves for {plain.Moves}";
        if (wins < Least - slack || (wins > Most + slack && gentle.Moves > fewest))
            yield return $"casual play wins {wins:0} % of the gentle form, {Least} to {Most} % are wanted";
    }

    private static (int Fewest, int Most) Limits(int plainMoves) =>
        ((int)Math.Ceiling(FewestMoves * plainMoves), (int)(MostMoves * plainMoves));

    private static Trial Play(LevelDocument level, Aim aim, int games, int firstSeed) =>
        Trial.Of<CasualPlayer>(level, aim.Number, games, firstSeed);
}
