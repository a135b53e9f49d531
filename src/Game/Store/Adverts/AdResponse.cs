namespace Marrowbloom.Game.Store.Adverts;

/// <summary>How a video is counted in the cloud.</summary>
public enum AdResponse
{
    Completed = 1,
    Failed = 2,
    None = 3,
}
