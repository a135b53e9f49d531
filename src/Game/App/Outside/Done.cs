namespace Marrowbloom.Game.App.Outside;

/// <summary>The value of a reply that has nothing to tell but that it went well.</summary>
public readonly record struct Done;
