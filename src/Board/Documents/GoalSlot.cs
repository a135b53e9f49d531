using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>One goal with its picture, as the booster screen and the display above the board show it.</summary>
/// <param name="Kind">What it counts.</param>
/// <param name="Icon">Its picture.</param>
/// <param name="Count">How much is asked for.</param>
public sealed record GoalSlot(GoalKind Kind, string Icon, int Count)
{
    private const int MostSlots = 4;
    private const int LastFlagBeforeOrders = 3;
    private const int FlagOfBirds = 4;

    /// <summary>Whom it asks to beat; such a goal shows no count.</summary>
    public Foe? Foe { get; init; }

    /// <summary>
    /// The goals that are shown, in their order. A score to reach has no slot: the star bar shows it.
    /// </summary>
    public static IReadOnlyList<GoalSlot> Of(LevelDocument level) => [.. All(level).Take(MostSlots)];

    /// <summary>
    /// The goal whose picture stands for the whole level once it is won: the last one, birds only where they are alone.
    /// None in a level that asks for a score.
    /// </summary>
    public static GoalSlot? EmblemOf(LevelDocument level)
    {
        var slots = Of(level);
        return slots.LastOrDefault(static slot => slot.Kind.IsOrder || slot.Kind.Number != FlagOfBirds)
            ?? slots.LastOrDefault();
    }

    /// <summary>Nothing in a level that asks to beat nobody.</summary>
    public static Foe? FoeAmong(IEnumerable<GoalSlot> slots) => slots.FirstOrDefault(slot => slot.Foe is not null)?.Foe;

    internal static IEnumerable<GoalSlot> All(LevelDocument level)
    {
        var counters = level.Goals.AllCounters.Select(counter => Of(level, counter.Kind, counter.Count)).ToList();
        counters.InsertRange(
            counters.Count(slot => slot.Kind.Number <= LastFlagBeforeOrders),
            level.Goals.Orders.Select(order => Of(level, order.Kind, order.Count)));
        return counters;
    }

    private static GoalSlot Of(LevelDocument level, GoalKind goal, int count)
    {
        var kinds = Catalogue.Kinds.Where(kind => kind.Goal == goal).ToList();
        var icon = kinds.Select(kind => kind.IconIn(level)).FirstOrDefault(icon => icon is not null);
        return new(goal, icon ?? goal.Icon, count)
        {
            Foe = kinds.Select(kind => kind.FoeIn(level)).FirstOrDefault(foe => foe is not null),
        };
    }
}
