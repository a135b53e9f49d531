namespace Marrowbloom.Game.Profile.Lives;

/// <summary>The lives held, and whether infinite lives run.</summary>
public readonly record struct LifeCount(int Lives, bool IsInfinite);
