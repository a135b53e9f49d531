namespace Marrowbloom.Board.Documents;

/// <summary>What an object over several cells does to the cells below it.</summary>
internal enum Ground
{
    /// <summary>
    /// They become empty plain cells, whatever their codes were. The board's edge may cut the object.
    /// </summary>
    Replaced,

    /// <summary>They must be open cells with a piece. They lose that and keep their jelly.</summary>
    Kept,
}
