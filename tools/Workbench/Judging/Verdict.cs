using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// How a level fared: the careful player decides whether it is as hard as it should be, the casual one whether it
/// forgives, the random one whether it needs a player at all. Always the same seeds, so that a change shows.
/// </summary>
internal sealed record Verdict(Aim Aim, LevelDocument Level, Trial Careful, Trial Casual, Trial Random)
{
    public const string Heading = "level  careful  casual  moves  used  counting  shuffles  stars";

    /// <summary>Of a hundred games, those in which a good part of the board may lie bare for long.</summary>
    public const int MostWithBareBoard = 20;

    /// <summary>An order for more pieces of a colour looks hopeless, even where it isn't.</summary>
    public const int LargestOrder = 120;

    /// <summary>Of a hundred moves of the usual win, those at its end that only collect plain pieces.</summary>
    public const int MostCounting = 50;

    private const int RandomGames = 60;
    private const int LastLevelForLuck = 5;

    // of a hundred games
    private const int MostShuffles = 10;
    private const int MostLostEarly = 2;
    private const int MostWithDeadField = 3;
    private const int MostBuried = 5;
    private const int MostBuriedByChance = 1;

    // points between the careful and the casual player
    private const int MostGain = 25;
    private const int LeastGain = 3;
    private const int LeastGainAnywhere = -5;

    public string Line =>
        $"{Aim.Number,5}  {Careful.Wins,5:0.0} %  {Casual.Wins,4:0} %  {Level.Moves,5}  {Careful.UsualMoves,4}  "
        + $"{Counting,6} %  {Careful.Shuffles,8:0.00}  {string.Join(' ', Level.StarScores)}  {Aim.Event}".TrimEnd();

    public static Verdict Of(Aim aim, LevelDocument level, int games, int firstSeed = 1, Trial? careful = null) => new(
        aim, level,
        careful ?? Trial.Of<CarefulPlayer>(level, aim.Number, games, firstSeed),
        Trial.Of<CasualPlayer>(level, aim.Number, games, firstSeed),
        Trial.Of<RandomPlayer>(
            level, aim.Number, aim is { IsEarly: true, Number: <= LastLevelForLuck } ? games : RandomGames, firstSeed));

    /// <summary>By how many points the careful player's wins miss what is wanted.</summary>
    public double Miss => Math.Max(0, Math.Max(Aim.Least - Careful.Wins, Careful.Wins - Aim.Most));

    /// <summary>Of a hundred moves of a usual win, those at its end that only collect plain pieces.</summary>
    public int Counting => Careful.And(Casual).Counting;

    /// <summary>What is wrong with the level.</summary>
    /// <param name="slack">
    /// By so many games of a hundred it may miss: other games than the usual ones do by chance.
    /// </param>
    public IEnumerable<string> Faults(int slack = 0)
    {
        if (Miss > slack)
            yield return $"careful play wins {Careful.Wins:0.0} %, {Aim.Least} to {Aim.Most} % are wanted";
        if (100 * Careful.Shuffles > MostShuffles + slack)
            yield return "the board is shuffled too often";
        // a board with spiders may be buried once in a thousand games
        if (Math.Max(Careful.Buried, Casual.Buried) > Math.Min(slack, MostBuriedByChance))
            yield return "a shuffle found no move";
        if (Careful.LostEarly > MostLostEarly + slack / 2)
            yield return $"{Careful.LostEarly:0} % of careful games are lost with moves left";
        if (Careful.WithDeadField > MostWithDeadField + slack)
            yield return $"in {Careful.WithDeadField:0} % of games a field that the goals need lies dead";
        if (Careful.WithBareBoard > MostWithBareBoard + slack)
            yield return $"in {Careful.WithBareBoard:0} % of games a fifth of the board lies bare for long";
        if (Random.Buried > MostBuried + slack)
            yield return $"{Random.Buried:0} % of random games end without a move";
        // both players may miss, each to its own side
        var gain = Careful.Wins - Casual.Wins;
        if (gain > MostGain + 1.5 * slack)
            yield return $"casual play wins only {Casual.Wins:0} %";
        if (gain <= (Aim.NeedsThought ? LeastGain : LeastGainAnywhere) - 1.5 * slack)
            yield return $"thought gains {gain:0} points";
        // who has not understood the game yet should not lose at once
        if (Aim is { IsEarly: true, Number: <= LastLevelForLuck } && Random.Wins < 85 - slack)
            yield return $"random taps win only {Random.Wins:0} %";
        if (Aim.NeedsThought && Random.Wins > 60 + slack)
            yield return $"random taps win {Random.Wins:0} %";
        if (Aim is { IsEarly: false, IsGentle: false } && Careful.UsualMoves < (0.6 - slack / 100.0) * Level.Moves)
            yield return $"the median win uses only {Careful.UsualMoves} of {Level.Moves} moves";
        if (Counting > MostCounting + slack)
            yield return $"{Counting} % of the moves only count pieces of a colour when all else is done";
        foreach (var slot in GoalSlot.All(Level).Where(slot => slot.Kind.IsForPieces && slot.Count > LargestOrder))
            yield return $"{slot.Count} pieces of one colour look hopeless";
        foreach (var fault in ReachCheck.Faults(Level))
            yield return fault;
    }
}
