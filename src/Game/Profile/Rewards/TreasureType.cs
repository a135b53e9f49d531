namespace Marrowbloom.Game.Profile.Rewards;

/// <summary>The chests of an episode, the best first.</summary>
public enum TreasureType
{
    Gold = 1,
    Silver = 2,
    Wood = 3,
}
