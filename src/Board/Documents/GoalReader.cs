using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>
/// Reads what wins the level: the flags of "Objectives" and the settings that belong to each of them.
/// </summary>
internal static class GoalReader
{
    private const int ScoreFlag = 0;
    private const int OrdersFlag = 2;
    private const int LastFlag = 10;

    // Orders for these ask for what stands on the board where a document counts 0; all others are met by that.
    private static readonly int[] CountedOrders =
        [7, 10, 11, 12, 13, 14, 16, 17, 21, 23, 24, 27, 29, 32, 34, 35, 36, 37, 39, 40, 41, 42, 43, 53];

    /// <param name="reading">The document after every kind has read it.</param>
    /// <param name="level">All of it but its goals: what stands on the board decides the amounts that are not
    /// told.</param>
    public static LevelGoals Read(LevelReading reading, LevelDocument level)
    {
        var settings = reading.Settings;
        var counters = Enumerable.Range(OrdersFlag + 1, LastFlag - OrdersFlag).Where(reading.Asks).Select(flag =>
            Catalogue.FindCounter(flag)
                ?? throw new LevelRefusedException($"\"Objectives\" asks for goal {flag}, which no level can have"));
        return new()
        {
            Score = reading.Asks(ScoreFlag) ? settings.Whole("TargetScore") : null,
            Jelly = reading.Asks(GoalKind.Jelly)
                ? ReadJelly(settings) ?? level.Cells.Sum(cell => cell.Cell.Jelly) : null,
            Orders = reading.Asks(OrdersFlag) ? ReadOrders(settings.Group("Orders"), level) : [],
            Counters = [.. counters.Select(goal => new LevelCounter(goal, Amount(goal, level)))],
        };
    }

    /// <summary>All that the board holds for a goal when the level starts.</summary>
    public static int Amount(GoalKind goal, LevelDocument level) =>
        Catalogue.Kinds.Where(kind => kind.Goal == goal).Sum(kind => kind.Amount(level));

    private static int? ReadJelly(LevelSettings settings) =>
        settings.Has("JellyObjectiveCount") && settings.Text("JellyObjectiveCount") is not ("" or "-1")
            ? settings.Whole("JellyObjectiveCount") : null;

    private static LevelOrder[] ReadOrders(LevelSettings settings, LevelDocument level)
    {
        var numbers = settings.Wholes("No");
        var counts = settings.Wholes("Counts");
        if (counts.Length < numbers.Length)
            throw new LevelRefusedException($"\"Orders\" names {numbers.Length} kinds and {counts.Length} counts");
        var orders = new List<LevelOrder>();
        foreach (var (number, count) in numbers.Zip(counts))
        {
            if (Catalogue.FindOrder(number) is { } goal)
                orders.Add(new(number, count == 0 && CountedOrders.Contains(number) ? Amount(goal, level) : count));
            else if (count > 0) // else it is met
                throw new LevelRefusedException($"\"Orders\" has the unknown number {number}");
        }

        return [.. orders];
    }
}
