using Marrowbloom.Board.Documents;

namespace Marrowbloom.Board.Elements.Ingredients;

/// <summary>
/// Ingredients to bring down, with the cells where they leave and the columns where new ones come in.
/// </summary>
internal sealed record IngredientPlan(int Count, IReadOnlyList<CellPlace> Exits, IReadOnlyList<int> EntryColumns);
