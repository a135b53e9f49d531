using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Has no colour and can't be cleared. It sinks as the pieces below it go.</summary>
internal sealed class Ingredient(Origin origin) : Element(origin)
{
    private static readonly Traits Sinking = new(Fall.Falls, Hits.None) { CanBeSwapped = true };

    private static readonly ElementLook[] Looks =
    [
        .. new[]
        {
            "kitchen/glass-1-full", "kitchen/glass-2-full", "blocks/carrot", "blocks/radish", "blocks/pea-pod",
            "kitchen/glass-3-full", "blocks/garlic", "blocks/mushroom", "blocks/sweetcorn", "kitchen/glass-5-full",
            "kitchen/glass-4-full",
        }.Select(name => new ElementLook(name) { IsPrecious = true, FlightSound = "ingredientCollect" }),
    ];

    public override Traits Traits => Sinking;

    /// <summary>Which of the eleven it is: one that is made of a glass is told by its count.</summary>
    public override ElementLook Look { get; } =
        Looks[(origin.Count ?? origin.Level.Crew<IngredientCrew>().NextPicture()) - 1];

    public void Leave()
    {
        Level.Score.AddScore(2000, Cell);
        Collect();
        Remove();
    }

    public override Figure MakeFigure() => new IngredientFigure(this);
}
