namespace Marrowbloom.Board.Documents;

/// <summary>Reads what wins the level: the flags of "Objectives" and the settings that belong to each of them.</summary>
internal static class GoalReader
{
    private static readonly string?[] Unknown =
        [null, null, null, null, "birds", null, "goal 6", "goal 7", "a boss", "bears", "goal 10"];

    private static readonly (int Number, string Name)[] LaterOrders =
    [
        (7, "wobble toys"), (8, "gifts"), (9, "gumball baskets"), (10, "popsicles"), (11, "jam"),
        (12, "pizzas"), (13, "coloured tins"), (14, "jawbreakers"), (15, "candy bags"),
        (16, "licorice machines"), (17, "mold"), (18, "colour changers"), (19, "bird cages"),
        (20, "ovens"), (21, "licorice tins"), (22, "honeycombs"), (23, "mines"), (24, "juice jugs"),
        (25, "shaped honeycombs"), (27, "pies"), (29, "frozen fruit"), (30, "pineapples"),
        (31, "worms"), (32, "big worms"), (34, "jam slices"), (35, "lockers"),
        (36, "two-layer jawbreakers"), (37, "big bombs"), (38, "cherries"), (39, "rotating dishes"),
        (40, "candy dishes"), (41, "fruit tarts"), (42, "grapes jars"), (43, "box lockers"),
        (53, "clouds"),
    ];

    public static LevelGoals Read(LevelSettings settings, BoardFrame board)
    {
        var flags = settings.Flags("Objectives");
        bool Asked(int goal) => goal < flags.Length && flags[goal];
        for (var goal = 0; goal < Unknown.Length; goal++)
            if (Asked(goal) && Unknown[goal] is { } name) throw LevelReader.NotYet("\"Objectives\"", name);

        return new()
        {
            Score = Asked(0) ? settings.Whole("TargetScore") : null,
            Jelly = Asked(1) ? ReadJelly(settings) ?? board.Cells.Sum(cell => cell.Cell.Jelly) : null,
            Orders = Asked(2) ? ReadOrders(settings.Group("Orders")) : [],
            Nuts = Asked(3) ? board.Cells.Sum(cell => cell.Cell.Nuts) : null,
            Ingredients = Asked(5) ? ReadIngredients(settings, board) : null,
        };
    }

    private static int? ReadJelly(LevelSettings settings) =>
        settings.Has("JellyObjectiveCount") && settings.Text("JellyObjectiveCount") is not ("" or "-1")
            ? settings.Whole("JellyObjectiveCount") : null;

    private static LevelOrder[] ReadOrders(LevelSettings orders)
    {
        var numbers = orders.Wholes("No");
        var counts = orders.Wholes("Counts");
        if (counts.Length < numbers.Length)
            throw new LevelRefusedException($"\"Orders\" names {numbers.Length} kinds and {counts.Length} counts");
        if (numbers.Distinct().Count() < numbers.Length) throw new LevelRefusedException("\"Orders\" names a kind twice");
        return [.. numbers.Select((number, i) => number is >= 0 and <= 6 ? new LevelOrder(number, counts[i])
            : throw (Array.Find(LaterOrders, row => row.Number == number).Name is { } name
                ? LevelReader.NotYet("\"Orders\"", name)
                : new LevelRefusedException($"\"Orders\" has the unknown number {number}")))];
    }

    private static IngredientGoal ReadIngredients(LevelSettings settings, BoardFrame board)
    {
        int[] all = [.. Enumerable.Range(0, board.Columns)];
        CellPlace[] Feet(int[] columns) => [.. columns.Select(board.Foot).OfType<CellPlace>()];
        var exits = all;
        if (settings.Has("IngredientExitCol") && settings.Text("IngredientExitCol") is { Length: > 0 } exitText)
            exits = !exitText.Contains(';') ? board.CheckColumns("IngredientExitCol", exitText)
                : throw new LevelRefusedException("\"IngredientExitCol\" names exits of a second board");
        var entries = all;
        if (settings.Has("IngredientEntryCol") && settings.Text("IngredientEntryCol") is { Length: > 0 } entryText)
            entries = board.CheckColumns("IngredientEntryCol", entryText);
        return new(settings.Whole("Ingredient"), Feet(exits) is [_, ..] feet ? feet : Feet(all), entries);
    }
}
