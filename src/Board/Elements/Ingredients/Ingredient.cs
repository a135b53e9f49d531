using Marrowbloom.Board.View.Figures;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>Has no colour and can't be cleared. It sinks as the pieces below it go.</summary>
internal sealed class Ingredient(Origin origin) : Element(origin)
{
    private static readonly Traits Sinking = new(Fall.Falls, Hits.None) { CanBeSwapped = true };

    private static readonly ElementLook[] Vegetables =
        [.. new[] { "carrot", "radish", "pea-pod", "garlic" }.Select(name =>
        new ElementLook($"blocks/{name}") { IsPrecious = true, FlightSound = "ingredientCollect" })];

    public override Traits Traits => Sinking;

    public override ElementLook Look { get; } =
        Vegetables[origin.Level.Crew<IngredientCrew>().NextPicture() % Vegetables.Length];

    public void Leave()
    {
        Level.Score.AddScore(2000, Cell);
        Collect();
        Remove();
    }
}
