namespace Marrowbloom.Game.Cloud.Content.NewLevels;

/// <summary>The chests that an episode's reward may come in.</summary>
public enum TreasureType
{
    Wood,
    Silver,
    Gold,
}
