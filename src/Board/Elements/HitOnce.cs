namespace Marrowbloom.Board.Elements;

/// <summary>How often an element can be hit.</summary>
internal enum HitOnce
{
    /// <summary>Once until the board has settled, however many of its cells are struck.</summary>
    ACycle,

    AMove,

    /// <summary>Once on each of its cells until the board has settled.</summary>
    ACell,
}
