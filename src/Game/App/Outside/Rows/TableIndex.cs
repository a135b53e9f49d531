namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// A second way into a table. It holds the rows that have its key attributes.
/// </summary>
public sealed record TableIndex(string Name, KeyAttribute Hash, KeyAttribute? Range = null)
{
    /// <summary>
    /// Of its rows it holds the keys alone, by which they are then loaded. So a row is written to it only when its keys
    /// change: one value that most players share would else take every save of them all.
    /// </summary>
    public bool HoldsKeysOnly { get; init; }
}
