namespace Marrowbloom.Game.Events.Gifts;

/// <summary>The three boxes of a gift event, in the order of their levels.</summary>
public enum GiftboxType
{
    Wood = 0,
    Silver = 1,
    Gold = 2,
    None = 3,
}
