namespace Marrowbloom.Game.Cloud;

/// <summary>How a call to the cloud ended.</summary>
public enum RequestStatus
{
    Success = 1,
    Exception = 2,
}
