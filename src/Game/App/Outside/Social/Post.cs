namespace Marrowbloom.Game.App.Outside.Social;

/// <summary>What the player shares: a link with its name and caption, and the address of a picture.</summary>
public sealed record Post(string Link, string Title, string Message, string Picture);
