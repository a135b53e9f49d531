/*
 * Covers ingredients from the level document to the board: it reads and writes their settings,
 * checks that they can get out, makes them and their empty glasses, and rules where new ones come
 * in. Read builds the IngredientPlan that the other methods and IngredientCrew look up. In play,
 * CanEnter and GoesFirst weigh the plan's entry columns against its exit columns, which open when
 * the board has run out of ingredients.
 */
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Ingredients, empty glasses, their goal and the exits through which they leave.</summary>
internal sealed class IngredientKind : ElementKind
{
    public static readonly GoalKind Asked = GoalKind.Counter(5, "ingredients", "icons/order-ingredients", "Ingredient");
    public static readonly Form Whole = new("ingredient") { Letter = 'i', Piece = 49, Drop = 33 };

    public static readonly Form Glass = new("glass") { Piece = 99, Drop = 4 };

    public override IReadOnlyList<Form> Forms { get; } = [Whole, Glass];

    public override GoalKind Goal => Asked;

    public override DropRule Drops => DropRule.ForcedAnywhere;

    public override Element Make(Origin origin) =>
        origin.Form == Glass ? new EmptyGlass(origin) : new Ingredient(origin);

    public override object? Read(LevelReading reading)
    {
        // A level that doesn't ask for ingredients has no plan, so whoever looks one up has to
        // allow for null or know that the goal is there.
        if (!reading.Asks(Asked))
            return null;
        var (settings, board) = (reading.Settings, reading.Board);
        int[] all = [.. Enumerable.Range(0, board.Columns)];
        // Turns columns into their lowest cells. A column without a foot gives null, which OfType
        // drops, so the result can be shorter than the list or empty.
        CellPlace[] Feet(int[] columns) => [.. columns.Select(board.Foot).OfType<CellPlace>()];

        var exits = all;
        // A setting that is absent or empty leaves all columns as exits. Named columns go through
        // board.Check first; row 0 only serves to make a cell of the column.
        if (settings.Has("IngredientExitCol") && settings.Text("IngredientExitCol") is { Length: > 0 } exitText)
            exits = [.. LevelSettings.Wholes("IngredientExitCol", exitText)
                .Select(column => board.Check("an exit for ingredients", new(0, column)).Column)];

        var entries = all;
        if (settings.Has("IngredientEntryCol") && settings.Text("IngredientEntryCol") is { Length: > 0 } entryText)
            entries = LevelSettings.Wholes("IngredientEntryCol", entryText);

        // When none of the named columns has a foot, the feet of all columns become the exits, so
        // that a bad list doesn't leave the ingredients without a way out.
        var plan = new IngredientPlan(
            settings.Whole("Ingredient"), Feet(exits) is [_, ..] feet ? feet : Feet(all), entries);
        foreach (var exit in plan.Exits)
            reading.Mark(IngredientExitKind.Arrow, exit);
        return plan;
    }

    // each leaves by the column that it starts in
    public override void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn)
    {
        if (!sketch.Goals.TryGetValue(Asked, out var count))
            return;
        // A goal drawn without a number asks for as many ingredients as the sketch shows. The
        // exits are listed once each, in order: ingredients in columns 3, 1 and 3 give 1, 3.
        sketch.Set("Ingredient", count ?? drawn.Count);
        sketch.List("IngredientExitCol", drawn.Select(one => one.Anchor.Column).Distinct().Order());
    }

    public override void Begin(GamePlay level) => level.Crew<IngredientCrew>();

    // a glass counts through the juicer that fills it
    public override int Items(Form form) => form == Glass ? 0 : 1;

    /// <summary>
    /// Relies on a plan, so it may only be asked of a level that has this goal.
    /// </summary>
    public override int Amount(LevelDocument level) => level.Plan<IngredientPlan>()!.Count;

    /// <summary>
    /// An ingredient that can't reach an exit never counts towards the goal, so it is taken off the
    /// supply.
    /// </summary>
    public override int Supply(LevelDocument level, GoalKind goal) =>
        base.Supply(level, goal) - (goal == Asked ? Stuck(level).Count() : 0);

    public override IEnumerable<string> Faults(LevelDocument level) =>
        Stuck(level).Select(place => $"the ingredient on {place} can't get to an exit");

    public override bool IsMissing(GamePlay level) => level.Goals.Left(Asked) > 0 && level.Elements.Count(this) == 0;

    /// <summary>
    /// Forced entry adds the exit columns while an ingredient is missing. With entries in column 2
    /// and exits in column 5, column 5 lets one in only when the goal is open and the board holds
    /// none.
    /// </summary>
    public override bool CanEnter(GamePlay level, TopStream stream, BlockManager cell) =>
        HasEntry(level, cell) || IsForced(level, cell);

    // one that is forced in has its place in the row of what is due already
    public override bool GoesFirst(GamePlay level, BlockManager cell) =>
        HasEntry(level, cell) && !IsForced(level, cell);

    /// <summary>
    /// Stuck means that none of the cells that level.Below gives for its place is an exit. Without
    /// a plan nothing counts as stuck.
    /// </summary>
    private IEnumerable<CellPlace> Stuck(LevelDocument level) => level.Plan<IngredientPlan>() is not { } plan ? []
        : level.Placed(this).Select(placed => placed.Anchor)
            .Where(place => !level.Below(place).Any(plan.Exits.Contains));

    private static bool HasEntry(GamePlay level, BlockManager cell) =>
        level.Document.Plan<IngredientPlan>()?.EntryColumns.Contains(cell.Column) == true;

    /// <summary>
    /// IsMissing has to be tested first: it is true only with the goal still open, and a level with
    /// that goal has a plan.
    /// </summary>
    private bool IsForced(GamePlay level, BlockManager cell) =>
        IsMissing(level) && level.Document.Plan<IngredientPlan>()!.Exits.Any(exit => exit.Column == cell.Column);
}
