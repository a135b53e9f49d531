using Marrowbloom.Board.Elements;

namespace Marrowbloom.Board.Documents;

/// <summary>So many of one kind to collect.</summary>
/// <param name="Number">The order number: 0 to 6 are the piece colours, the others belong to elements.</param>
/// <param name="Count">How many are asked for.</param>
public readonly record struct LevelOrder(int Number, int Count)
{
    public GoalKind Kind => Catalogue.FindOrder(Number)!;

    /// <summary>The colour asked for; none for the order of an element.</summary>
    public PieceColour Colour => Number is >= 0 and <= 6 ? (PieceColour)(Number + 1) : PieceColour.None;
}
