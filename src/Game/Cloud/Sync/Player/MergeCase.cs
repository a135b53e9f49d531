namespace Marrowbloom.Game.Cloud.Sync.Player;

/// <summary>How the device stood to the profile row that it merged.</summary>
public enum MergeCase
{
    /// <summary>The device has just switched to this player: everything comes from the cloud.</summary>
    UserChanged,

    CloudFurther,
    DeviceFurther,
    Equal,

    /// <summary>The device is further, and its first login makes it the account's player.</summary>
    Joined,
}
