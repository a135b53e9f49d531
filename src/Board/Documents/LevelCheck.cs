using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>What a well-formed level must still not do. Every packaged level is asked for all its faults; in play only
/// those count that keep it from being won.</summary>
public static class LevelCheck
{
    /// <summary>So many cells that new pieces reach hold a pair as good as always.</summary>
    internal const int FewestTouchingCells = 12;

    private const int MostGoals = 4;

    /// <summary>All faults, as sentences for the level's author.</summary>
    public static IEnumerable<string> Faults(LevelDocument level)
    {
        var goals = level.Goals;
        var slots = GoalSlot.All(level).ToList();
        var goalCount = slots.Count + (goals.Score is null ? 0 : 1);
        if (goalCount is 0 or > MostGoals)
            yield return $"the level has {goalCount} goals: 1 to {MostGoals} are shown";
        if (level.Moves is null)
            yield return "the level has no limit of moves";
        foreach (var slot in slots.Where(slot => slot.Count <= 0))
            yield return $"the goal \"{slot.Kind}\" asks for nothing";
        foreach (var fault in OutOfReach(level))
            yield return fault;
        foreach (var form in Forms(level)
            .Where(form => form.Colour != PieceColour.None && !level.Colours.Fall(form.Colour)))
            yield return $"the colour of the {form} is not in play";
        if (level.FromTop.Any(stream => stream.Columns.Any(column => column < 0 || column >= level.Columns)))
            yield return "something drops into a column that the board does not have";
        foreach (var fault in Catalogue.Kinds.SelectMany(kind => kind.Faults(level)))
            yield return fault;
        if (level.Colours.Needed.Count > level.Colours.Count)
            yield return $"the level needs {level.Colours.Needed.Count} colours and names {level.Colours.Count}";
        if (level.StarScores is not [> 0 and var one, var two, var three] || two <= one || three <= two)
            yield return "each star needs a higher score than the one before";
        foreach (var fault in NarrowFields(level))
            yield return fault;
    }

    /// <summary>The goals that no player can reach.</summary>
    public static IEnumerable<string> OutOfReach(LevelDocument level)
    {
        foreach (var (goal, count) in GoalSlot.All(level).AggregateBy(
            slot => slot.Kind, 0L, (count, slot) => count + slot.Count))
        {
            if (Supply(level, goal) is var supply && count > supply)
                yield return $"the goal \"{goal}\" asks for {count}, the level brings {supply}";
        }
    }

    // a field that the goals need must hold a pair for itself: while another has some, nothing is dealt anew;
    // a shelf without an open cell is there for blasts
    private static IEnumerable<string> NarrowFields(LevelDocument level)
    {
        var fields = LevelField.Of(level);
        if (fields.Max(field => field.OpenCells) < FewestTouchingCells)
            yield return $"fewer than {FewestTouchingCells} open plain cells touch: a shuffle could fail";
        else if (fields.Exists(field => field is { IsNeeded: true, OpenCells: > 0 and < FewestTouchingCells }))
            yield return $"fewer than {FewestTouchingCells} open plain cells touch in a field that the goals need";
    }

    private static int Supply(LevelDocument level, GoalKind goal) =>
        Array.IndexOf(GoalKind.Pieces, goal) is >= 0 and var colour ? Pieces(level, (PieceColour)(colour + 1))
        : Catalogue.Kinds.Sum(kind => kind.Supply(level, goal)) + (goal == GoalKind.Jelly ? Jelly(level) : 0);

    private static int Pieces(LevelDocument level, PieceColour colour)
    {
        var plain = new PieceCode(colour);
        return level.Colours.HasShare(colour) ? int.MaxValue
            : level.Cells.Count(cell => cell.Cell.HasPiece && cell.Piece == plain)
                + level.FromTop.Where(stream => stream.Drop == plain).Sum(stream => stream.Total);
    }

    // each layer needs a piece to be cleared on it
    private static int Jelly(LevelDocument level) => level.Cells.Select((cell, i) => cell.Cell.Jelly == 0 ? 0
        : Math.Min(cell.Cell.Jelly, level.PiecesFor(new(i / level.Columns, i % level.Columns)) ?? int.MaxValue)).Sum();

    private static IEnumerable<Form> Forms(LevelDocument level) =>
        level.Placements.Select(placed => placed.Form)
            .Concat(level.FromTop.Select(stream => stream.Drop.Form).OfType<Form>()).Distinct();
}
