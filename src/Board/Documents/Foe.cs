namespace Marrowbloom.Board.Documents;

/// <summary>Somebody whom a goal asks to beat. His health stands in place of the goals' counts.</summary>
/// <param name="Number">Which one he is, from 1.</param>
/// <param name="Health">The hits that he takes.</param>
public sealed record Foe(int Number, int Health);
