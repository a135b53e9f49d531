using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Model;
using Marrowbloom.Board.Sketches;
using Marrowbloom.Board.View;
using Marrowbloom.Engine.Particles;

namespace Marrowbloom.Board.Elements;

/// <summary>
/// What a level can say about one kind of element. One object serves all levels and has no state; it answers the
/// reader, the sketch, the checks and the drops from the top, and makes the elements.
/// </summary>
internal abstract class ElementKind
{
    /// <summary>A supply that never runs out.</summary>
    protected const int Endless = 1_000_000;

    /// <summary>The forms in which it comes, each with its word and codes. Always the same list.</summary>
    public abstract IReadOnlyList<Form> Forms { get; }

    /// <summary>The order or goal that it counts for. Kinds that count for the same one name the same object.</summary>
    public virtual GoalKind? Goal => null;

    /// <summary>
    /// The settings that are given out one by one, in the order of the words after its own in a legend.
    /// </summary>
    public virtual IReadOnlyList<ElementSetting> Settings => [];

    /// <summary>Where it is placed or dropped, its colour is in play whatever the odds say.</summary>
    public virtual bool ForcesColour => false;

    public virtual DropRule Drops => DropRule.WhenDue;

    /// <summary>Its breaks and splashes by name, made of <see cref="Sprays"/>.</summary>
    public virtual IEnumerable<(string Name, EffectKind Effect)> Effects => [];

    /// <summary>What its figures sound while the board rests. These are made ready with the level.</summary>
    public virtual IEnumerable<string> IdleSounds => [];

    public abstract Element Make(Origin origin);

    /// <summary>
    /// Reads and checks its settings, and places what stands outside the grids of codes. Asked for every level.
    /// </summary>
    /// <returns>A record for <see cref="LevelDocument.Plan{T}"/>; nothing where the level says nothing about
    /// it.</returns>
    public virtual object? Read(LevelReading reading) => null;

    /// <summary>
    /// Writes the settings for what a sketch shows of it, given in the order of placement. Asked for every sketch.
    /// </summary>
    public virtual void Sketch(SketchWriter sketch, IReadOnlyList<Drawn> drawn) => sketch.Each(Settings, drawn);

    /// <summary>Writes the settings for what a sketch lets come in from outside.</summary>
    /// <returns>False when it can't come so.</returns>
    public virtual bool SketchEntry(SketchWriter sketch, SketchEntry entry) => false;

    /// <summary>Colours that its settings bring into play, whatever the odds say.</summary>
    public virtual IEnumerable<PieceColour> ColoursInPlay(LevelDocument level) => [];

    /// <summary>Runs once in a level that holds, drops, plans or makes it: the place to call up its crew.</summary>
    public virtual void Begin(GamePlay level)
    {
    }

    /// <summary>How much one of them brings for its goal.</summary>
    public virtual int Items(Form form) => 1;

    /// <summary>Its share of what a goal without a count asks for.</summary>
    public virtual int Amount(LevelDocument level) => level.Placed(this).Sum(placed => Items(placed.Form));

    /// <summary>How much it can ever bring for a goal, its own or one that it feeds.</summary>
    public virtual int Supply(LevelDocument level, GoalKind goal) => goal != Goal ? 0
        : level.Placed(this).Sum(placed => Items(placed.Form))
            + level.FromTop.Where(stream => stream.Drop.Form?.Kind == this)
                .Sum(stream => stream.Total * Items(stream.Drop.Form!));

    /// <summary>A picture for its goal that suits this level better than the usual one.</summary>
    public virtual string? IconIn(LevelDocument level) => null;

    /// <summary>Whom its goal asks to beat, if it counts no things.</summary>
    public virtual Foe? FoeIn(LevelDocument level) => null;

    /// <summary>What is wrong with it in a level, as sentences for the author.</summary>
    public virtual IEnumerable<string> Faults(LevelDocument level) => [];

    /// <summary>The goal waits for one and the board has none: it drops in before its time.</summary>
    public virtual bool IsMissing(GamePlay level) =>
        Drops != DropRule.WhenDue && Goal is { } goal && level.Goals.Wants(goal) && level.Elements.Count(this) == 0;

    /// <summary>Whether the piece that comes in for this cell may be one that is due.</summary>
    public virtual bool CanEnter(GamePlay level, TopStream stream, BlockManager cell) =>
        stream.Allows(cell.Column)
        || (IsMissing(level) && (Drops == DropRule.ForcedAnywhere || !stream.Columns.Any(level.Gravity.HasUpdate)));

    /// <summary>Whether one that is due goes before all else when this cell's column is filled.</summary>
    public virtual bool GoesFirst(GamePlay level, BlockManager cell) => false;

    /// <summary>The fault of a machine that stands in a level which does not ask for what it makes.</summary>
    protected IEnumerable<string> WithoutGoal(LevelDocument level, GoalKind goal) =>
        level.Placed(this).Any() && GoalSlot.All(level).All(slot => slot.Kind != goal)
            ? [$"the {Forms[0]} stands without the goal \"{goal}\""] : [];
}
