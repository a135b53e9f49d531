namespace Marrowbloom.Board.Elements.Worms;

/// <summary>Where a worm goes after each move.</summary>
internal enum WormWay
{
    Stays,

    /// <summary>To a cell beside it.</summary>
    Flies,

    /// <summary>To any cell.</summary>
    Roams,
}
