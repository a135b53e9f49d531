using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// How a level fared: the careful player decides whether it is as hard as it should be, the casual one whether it
/// forgives, the random one whether it needs a player at all. Always the same seeds, so that a change shows.
/// </summary>
internal sealed record Verdict(Aim Aim, LevelDocument Level, Trial Careful, Trial Casual, Trial? Random)
{
    public const string Heading = "level  careful  casual  moves  used  shuffles  stars";

    private const int RandomGames = 60;
    private const int LastLevelForLuck = 5;

    public string Line =>
        $"{Aim.Number,5}  {Careful.Wins,5:0.0} %  {Casual.Wins,4:0} %  {Level.Moves,5}  {Careful.UsualMoves,4}  "
        + $"{Careful.Shuffles,8:0.00}  {string.Join(' ', Level.StarScores)}  {Aim.Event}".TrimEnd();

    public static Verdict Of(Aim aim, LevelDocument level, int games, int firstSeed = 1, Trial? careful = null) => new(
        aim, level,
        careful ?? Trial.Of<CarefulPlayer>(level, aim.Number, games, firstSeed),
        Trial.Of<CasualPlayer>(level, aim.Number, games, firstSeed),
        aim.NeedsThought ? Trial.Of<RandomPlayer>(level, aim.Number, RandomGames, firstSeed)
        : aim is { IsEarly: true, Number: <= LastLevelForLuck }
            ? Trial.Of<RandomPlayer>(level, aim.Number, games, firstSeed)
        : null);

    /// <summary>By how many points the careful player's wins miss what is wanted.</summary>
    public double Miss => Math.Max(0, Math.Max(Aim.Least - Careful.Wins, Careful.Wins - Aim.Most));

    public IEnumerable<string> Faults()
    {
        if (Miss > 0) yield return $"careful play wins {Careful.Wins:0.0} %, {Aim.Least} to {Aim.Most} % are wanted";
        if (Careful.Shuffles > 0.1) yield return "the board is shuffled too often";
        if (Careful.HasFailedShuffle || Casual.HasFailedShuffle) yield return "a shuffle found no move";
        if (Careful.Wins - Casual.Wins > 25) yield return $"casual play wins only {Casual.Wins:0} %";
        // who has not understood the game yet should not lose at once
        if (Aim.IsEarly && Random is { Wins: < 85 }) yield return $"random taps win only {Random.Wins:0} %";
        if (Aim.NeedsThought && Random is { Wins: > 60 }) yield return $"random taps win {Random.Wins:0} %";
        if (Aim is { IsEarly: false, IsGentle: false } && Careful.UsualMoves < 0.6 * Level.Moves)
            yield return $"the median win uses only {Careful.UsualMoves} of {Level.Moves} moves";
    }
}
