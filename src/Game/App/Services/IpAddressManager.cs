namespace Marrowbloom.Game.App.Services;

/// <summary>Tells the game which cloud resources to use and what time it is for records that are stored or sent.</summary>
public sealed class IpAddressManager : Singleton<IpAddressManager>
{
    public GameUser GameUserType => GameUser.Local;

    /// <summary>Times come from the device's clock; no server is asked.</summary>
    public bool IsLocalTimeUsed => true;

    /// <summary>The time in UTC, as the device has it now.</summary>
    public DateTime GetCurrentServerTime() => Host.Clock.Utc;
}
