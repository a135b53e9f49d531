namespace Marrowbloom.Board.Documents;

/// <summary>What stands on a cell: an ordinary piece or a board element. A new element adds its value here.</summary>
public enum PieceKind
{
    /// <summary>A coloured piece that joins groups, with or without a power.</summary>
    Plain,

    /// <summary>Has no colour, can't be cleared, and leaves the board at the foot of its column.</summary>
    Ingredient,
}
