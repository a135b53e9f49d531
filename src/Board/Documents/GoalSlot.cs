namespace Marrowbloom.Board.Documents;

/// <summary>One goal with its picture, as the booster screen and the display above the board show it.</summary>
/// <param name="Kind">What it counts.</param>
/// <param name="Icon">Its picture.</param>
/// <param name="Count">How much is asked for.</param>
/// <param name="OrderNumber">Which order it is; nothing for other goals.</param>
public sealed record GoalSlot(GoalKind Kind, string Icon, int Count, int? OrderNumber = null)
{
    private const int MostSlots = 4;

    /// <summary>The goals that are shown, in their order. A score to reach has no slot: the star bar shows it.</summary>
    public static IReadOnlyList<GoalSlot> Of(LevelDocument level)
    {
        var goals = level.Goals;
        var slots = new List<GoalSlot>();
        if (goals.Jelly is { } jelly) slots.Add(new(GoalKind.Jelly, "icons/order-jelly", jelly));
        if (goals.Nuts is { } nuts) slots.Add(new(GoalKind.Nuts, NutOf(level), nuts));
        foreach (var order in goals.Orders)
            slots.Add(new(GoalKind.Order, $"icons/order-piece-{(int)order.Colour}", order.Count, order.Number));
        if (goals.Ingredients is { } all) slots.Add(new(GoalKind.Ingredients, "icons/order-ingredients", all.Count));
        return [.. slots.Take(MostSlots)];
    }

    // players look for what they are shown
    private static string NutOf(LevelDocument level) =>
        level.Cells.Any(cell => cell.Cell.Cover == CellCover.Coconut) ? "icons/order-coconut" : "icons/order-walnut";
}
