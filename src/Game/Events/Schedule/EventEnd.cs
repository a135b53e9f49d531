using Marrowbloom.Engine.Storage;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Events.Schedule;

/// <summary>When an event that was stored by an earlier run ends.</summary>
public static class EventEnd
{
    private static readonly TimeSpan Longest = TimeSpan.FromHours(96);

    /// <summary>A device's clock that was set back makes no event last longer than four days from now.</summary>
    /// <param name="serverTime">The end as its row told it.</param>
    /// <param name="deviceTime">The end by the device's clock.</param>
    public static DateTime Restore(string serverTime, Preference<string> deviceTime)
    {
        var clock = IpAddressManager.Instance;
        var (end, latest) =
            (UserProfile.GetEventCompletionTime(serverTime, deviceTime), clock.GetCurrentServerTime() + Longest);
        if (!clock.IsLocalTimeUsed || end <= latest)
            return end;
        deviceTime.Value = StoredText.Slashed(latest);
        return latest;
    }
}
