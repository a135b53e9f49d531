namespace Marrowbloom.Board.Documents;

/// <summary>What a well-formed level must still not do. Asked of every level that is packaged, never while playing.</summary>
public static class LevelCheck
{
    private const int MostGoals = 4;
    private const int FewestTouchingCells = 12;

    /// <summary>All faults, as sentences for the level's author.</summary>
    public static IEnumerable<string> Faults(LevelDocument level)
    {
        var goals = level.Goals;
        var goalCount = goals.Orders.Count
            + new object?[] { goals.Score, goals.Jelly, goals.Nuts, goals.Ingredients }.Count(goal => goal is not null);
        if (goalCount is 0 or > MostGoals) yield return $"the level has {goalCount} goals: 1 to {MostGoals} are shown";
        if (level.Moves is null) yield return "the level has no limit of moves";
        if (goals.Orders.Any(order => order.Count <= 0)) yield return "an order asks for nothing";
        if (goals.Jelly is { } jelly && (jelly <= 0 || jelly > level.Cells.Sum(cell => cell.Cell.Jelly)))
            yield return $"the jelly goal asks for {jelly} layers, the board has {level.Cells.Sum(cell => cell.Cell.Jelly)}";
        if (goals.Nuts == 0) yield return "the nuts goal has no nut on the board";
        if (goals.Ingredients is { } ingredients && (ingredients.Count <= 0 || ingredients.Count > Ingredients(level)))
            yield return $"{ingredients.Count} ingredients are asked for, {Ingredients(level)} come";
        if (level.Colours.Needed.Count > level.Colours.Count)
            yield return $"the level needs {level.Colours.Needed.Count} colours and names {level.Colours.Count}";
        if (level.StarScores is not [> 0 and var one, var two, var three] || two <= one || three <= two)
            yield return "each star needs a higher score than the one before";
        if (LargestField(level) < FewestTouchingCells)
            yield return $"fewer than {FewestTouchingCells} open plain cells touch: a shuffle could fail";
    }

    private static int Ingredients(LevelDocument level) =>
        level.Cells.Count(cell => cell.Piece.Kind == PieceKind.Ingredient)
        + level.FromTop.Where(stream => stream.Drop.Kind == PieceKind.Ingredient).Sum(stream => stream.Count);

    private static int LargestField(LevelDocument level)
    {
        var open = new HashSet<CellPlace>();
        for (var row = 0; row < level.Rows; row++)
            for (var column = 0; column < level.Columns; column++)
                if (level[row, column] is { Cell.Cover: CellCover.None, Piece.Kind: PieceKind.Plain }) open.Add(new(row, column));

        var largest = 0;
        while (open.Count > 0)
        {
            var field = new Queue<CellPlace>([open.First()]);
            open.Remove(field.Peek());
            var size = 0;
            for (; field.TryDequeue(out var cell); size++)
                foreach (var next in (CellPlace[])[cell with { Row = cell.Row - 1 }, cell with { Row = cell.Row + 1 },
                    cell with { Column = cell.Column - 1 }, cell with { Column = cell.Column + 1 }])
                    if (open.Remove(next)) field.Enqueue(next);
            largest = Math.Max(largest, size);
        }
        return largest;
    }
}
