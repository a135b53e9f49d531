namespace Marrowbloom.Board.Elements;

/// <summary>What an element does when its column falls.</summary>
internal enum Fall
{
    Falls,

    /// <summary>It stands, and pieces fall past it.</summary>
    IsPassed,

    /// <summary>It stands and holds up all above it.</summary>
    Stops,

    /// <summary>It lies over several cells and falls when all below it are free.</summary>
    AsBody,
}
