namespace Marrowbloom.Game.App.Outside.Purchases;

/// <summary>Something that the store sells, with its name and price as the player is to see them.</summary>
public sealed record Product(string Id, string Title, string Price);
