namespace Marrowbloom.Board.Documents;

/// <summary>Ingredients to bring down, with the cells where they leave and the columns where new ones come in.</summary>
public sealed record IngredientGoal(int Count, IReadOnlyList<CellPlace> Exits, IReadOnlyList<int> EntryColumns);
