using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Sinks like an ingredient, but no exit takes it until a juicer has filled it.</summary>
internal sealed class EmptyGlass(Origin origin) : Element(origin)
{
    private static readonly Traits Sinking = new(Fall.Falls, Hits.None);

    private static readonly ElementLook[] Glasses =
        [.. Enumerable.Range(1, 5).Select(glass => new ElementLook($"kitchen/glass-{glass}-empty"))];

    // the ingredient that each of them is when full
    private static readonly int[] Filled = [1, 2, 6, 11, 10];

    /// <summary>Which of the five glasses it is, from 1.</summary>
    public int Picture { get; } = origin.Level.Crew<IngredientCrew>().NextGlass();

    public override Traits Traits => Sinking;

    public override ElementLook Look => Glasses[Picture - 1];

    public void Fill() => Level.Changes.Put(Cell, IngredientKind.Whole, Filled[Picture - 1]);
}
