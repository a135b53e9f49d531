namespace Marrowbloom.Game.Events.Trophies;

/// <summary>What a streak of wins is worth.</summary>
public enum Trophy
{
    None = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
}
