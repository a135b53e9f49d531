using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;

namespace Marrowbloom.Workbench.Judging;

/// <summary>What only the whole map shows: a gap, a board like one before it, an element that is too early or too rare.</summary>
internal static class RoadCheck
{
    public const int OutlineRests = 15;

    private const int LeastReturns = 25;

    public static IEnumerable<string> Faults(IReadOnlyDictionary<int, LevelDocument> road)
    {
        var (lastOfOutline, firstOfLikeness) = (new Dictionary<string, int>(), new Dictionary<string, int>());
        var uses = new Dictionary<ElementKind, int>();
        for (var number = 1; number <= LevelPlan.Sections * LevelPlan.SectionLevels; number++)
        {
            if (!road.TryGetValue(number, out var level))
            {
                yield return $"level {number} is missing";
                continue;
            }

            var outline = $"{level.Columns} {string.Concat(level.Cells.Select(cell => cell.Cell.IsPlayable ? 'o' : '.'))}";
            var forms = level.Placements.Select(placed => placed.Form).Where(form => form.Seat != Seat.Mark || form.Shape is not null)
                .Distinct().ToList();
            var likeness = string.Join(' ', [
                outline, level.Wires.Count > 0, .. forms.Select(form => form.Word).Order(StringComparer.Ordinal),
                .. GoalSlot.All(level).Select(goal => goal.Kind.Word).Order(StringComparer.Ordinal)]);
            if (lastOfOutline.TryGetValue(outline, out var before) && number - before <= OutlineRests && !(IsDrawn(number) && IsDrawn(before)))
                yield return $"level {number} has the outline of level {before}";
            if (!firstOfLikeness.TryAdd(likeness, number) && !IsDrawn(number))
                yield return $"level {number} has the outline, elements and goals of level {firstOfLikeness[likeness]}";
            lastOfOutline[outline] = number;

            foreach (var kind in forms.Select(form => form.Kind).Distinct())
            {
                if (uses.TryAdd(kind, 0) && !IsDrawn(number))
                    yield return $"level {number} has a {kind.Forms[0]} before its first board";
                uses[kind]++;
            }
        }

        foreach (var (kind, count) in uses.Where(use => use.Value <= LeastReturns))
            yield return $"the {kind.Forms[0]} comes back only {count - 1} times";
    }

    private static bool IsDrawn(int number) => LevelPlan.OfMap(number).IsDrawn;
}
