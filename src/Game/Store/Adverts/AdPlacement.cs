namespace Marrowbloom.Game.Store.Adverts;

/// <summary>Where a video is offered. Each name is that of a counter in the cloud.</summary>
public enum AdPlacement
{
    Rescue = 1,
    LifeScreen = 2,
    BoostScreen = 3,
    Other = 4,
}
