namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>
/// Some rows of a query or scan. It is the last when it has no <paramref name="Next"/>, not when empty.
/// </summary>
public sealed record Page(IReadOnlyList<Row> Rows, Key? Next);
