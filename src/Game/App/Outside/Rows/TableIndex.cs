namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// A second way into a table. It holds the rows that have its key attributes, with all their attributes.
/// </summary>
public sealed record TableIndex(string Name, KeyAttribute Hash, KeyAttribute? Range = null);
