namespace Marrowbloom.Board.Elements;

/// <summary>When a kind drops in from above.</summary>
internal enum DropRule
{
    WhenDue,

    /// <summary>
    /// Also at once while it is missing; by another column than its own only if none of those is refilled.
    /// </summary>
    Forced,

    /// <summary>Also at once while it is missing, by any column.</summary>
    ForcedAnywhere,
}
