using Marrowbloom.Game.App.Configuration;

namespace Marrowbloom.Game.App.Outside;

/// <summary>Tells which cloud resources to use, and the time for records that are stored or sent.</summary>
public sealed class IpAddressManager : Singleton<IpAddressManager>
{
    /// <summary>The setting Backend: "live", or else the test resources.</summary>
    public GameUser GameUserType { get; } =
        KeyManager.Instance.GetFieldValue("Backend", "test") == "live" ? GameUser.Live : GameUser.Local;

    /// <summary>Times come from the device's clock; no server is asked.</summary>
    public bool IsLocalTimeUsed => true;

    public static bool IsLive => Instance.GameUserType == GameUser.Live;

    /// <summary>Whoever plays on a remote test backend tries it out. On the local side that setting says nothing.</summary>
    public static bool IsForTesters => Gateway.Side == ServiceSide.Remote && !IsLive;

    /// <summary>The running game's <see cref="GetCurrentServerTime"/>.</summary>
    public static DateTime Now => Instance.GetCurrentServerTime();

    /// <summary>The time in UTC, as the device has it now.</summary>
    public DateTime GetCurrentServerTime() => Host.Clock.Utc;
}
