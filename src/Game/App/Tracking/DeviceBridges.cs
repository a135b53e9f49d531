namespace Marrowbloom.Game.App.Tracking;

/// <summary>Facts that a phone's system would tell and a desktop doesn't.</summary>
public static class DeviceBridges
{
    /// <summary>Empty: records go under the player's own identifier.</summary>
    public static string AdvertisingId => "";
}
