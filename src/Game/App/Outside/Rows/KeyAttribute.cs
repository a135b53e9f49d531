namespace Marrowbloom.Game.App.Outside.Rows;

/// <summary>An attribute by which a table or an index finds its rows.</summary>
public sealed record KeyAttribute(string Name, bool IsNumber);
