using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Elements;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Tutorials;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// What only the whole map shows: a gap, a board like one before it, one kind of goal three levels running, an element
/// that is too early or too rare, a new thing that is not practised, a meeting of old acquaintances.
/// </summary>
internal static class RoadCheck
{
    public const int OutlineRests = 15;

    private const int LeastReturns = 15;

    public static IEnumerable<string> Faults(IReadOnlyDictionary<int, LevelDocument> road)
    {
        var numbers = Enumerable.Range(1, LevelAims.Sections * LevelAims.SectionLevels).ToList();
        var missing = numbers.FindAll(number => !road.ContainsKey(number));
        if (missing.Count > 0)
            return missing.Select(number => $"level {number} is missing");
        var stops = numbers.ConvertAll(number => new Stop(number, road[number]));
        return [.. Repeats(stops), .. Runs(stops), .. Returns(stops), .. Practice(stops), .. Meetings(stops)];
    }

    /// <summary>The elements that meet on a board, two by two.</summary>
    public static IEnumerable<(string, string)> Pairs(LevelDocument level)
    {
        var names = FormsOn(level).ConvertAll(form => form.Word.Split(' ')[0]);
        return from one in names from other in names where one != other select (one, other);
    }

    /// <summary>The kinds of goal that a level asks for; colours may always be among them.</summary>
    public static HashSet<string> GoalsOf(LevelDocument level) =>
        [.. GoalSlot.All(level).Where(goal => !goal.Kind.IsForPieces).Select(goal => goal.Kind.Word)];

    private static List<Form> FormsOn(LevelDocument level) => [.. level.Placements.Select(placed => placed.Form)
        .Where(form => form.Seat != Seat.Mark || form.Shape is not null).Distinct()];

    private static IEnumerable<string> Repeats(List<Stop> road)
    {
        var (lastOfOutline, firstOfLikeness) = (new Dictionary<string, Stop>(), new Dictionary<string, int>());
        foreach (var stop in road)
        {
            var level = stop.Level;
            var cells = string.Concat(level.Cells.Select(cell => cell.Cell.IsPlayable ? 'o' : '.'));
            var outline = $"{level.Columns} {cells}";
            var likeness = string.Join(' ', [
                outline, level.Wires.Count > 0, .. stop.Forms.Select(form => form.Word).Order(StringComparer.Ordinal),
                .. GoalSlot.All(level).Select(goal => goal.Kind.Word).Order(StringComparer.Ordinal)]);
            if (lastOfOutline.TryGetValue(outline, out var before) && stop.Number - before.Number <= OutlineRests
                && !(stop.IsDrawn && before.IsDrawn))
            {
                yield return $"level {stop.Number} has the outline of level {before.Number}";
            }
            if (!firstOfLikeness.TryAdd(likeness, stop.Number) && !stop.IsDrawn)
            {
                yield return
                    $"level {stop.Number} has the outline, elements and goals of level {firstOfLikeness[likeness]}";
            }
            lastOfOutline[outline] = stop;
        }
    }

    // a new thing is practised alone and then meets others; the first section teaches the old ones
    private static IEnumerable<string> Runs(List<Stop> road) =>
        from stop in road.Skip(LevelAims.SectionLevels)
        where !road.Skip(stop.Number - 2).Take(2).Any(near => near.IsLesson)
        from kind in stop.Goals
        where road[stop.Number - 2].Goals.Contains(kind) && road[stop.Number - 3].Goals.Contains(kind)
        select $"level {stop.Number} is the third running that asks for {kind}";

    private static IEnumerable<string> Returns(List<Stop> road)
    {
        var uses = from stop in road
                   from kind in stop.Kinds
                   group stop by kind;
        foreach (var use in uses)
        {
            var (name, first) = (use.Key.Forms[0], use.First());
            if (!first.IsDrawn)
                yield return $"level {first.Number} has the first {name}, and no actor of cast.txt is from there";
            if (HelpLevelManager.Rows.All(lesson => lesson.HelpLevel != first.Number)
                && !LoadingHint.HasNews(first.Number))
                yield return $"neither a lesson nor a loading hint tells of the {name} in level {first.Number}";
            if (use.Count() <= LeastReturns)
                yield return $"the {name} comes back only {use.Count() - 1} times";
        }
    }

    // a first board may show old things too: what follows it keeps to its elements, and has one or its teleporters
    private static IEnumerable<string> Practice(List<Stop> road) =>
        from first in road
        where LevelAims.OfMap(first.Number).Role == Role.NewThing
        from next in road.Skip(first.Number).Take(LevelAims.LevelsAlone)
        where !next.Kinds.IsSubsetOf(first.Kinds)
            || (next.Kinds.Count == 0 && (first.Level.Teleporters.Count == 0 || next.Level.Teleporters.Count == 0))
        select $"level {next.Number} does not show the new thing of level {first.Number} alone";

    private static IEnumerable<string> Meetings(List<Stop> road)
    {
        var met = new HashSet<(string, string)>();
        foreach (var stop in road)
        {
            var before = met.Count;
            met.UnionWith(Pairs(stop.Level));
            if (LevelAims.IsMeeting(stop.Number) && met.Count == before)
                yield return $"in level {stop.Number} no two elements meet for the first time";
        }
    }

    private sealed record Stop(int Number, LevelDocument Level)
    {
        public List<Form> Forms { get; } = FormsOn(Level);

        public HashSet<ElementKind> Kinds => field ??= [.. Forms.Select(form => form.Kind)];

        public HashSet<string> Goals { get; } = GoalsOf(Level);

        public bool IsLesson => LevelAims.OfMap(Number).Role is Role.NewThing or Role.Alone;

        public bool IsDrawn => LevelAims.OfMap(Number).IsDrawn;
    }
}
