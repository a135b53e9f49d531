using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.App.Tracking;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>Whether the makers test the game on this device.</summary>
public static class TestDevice
{
    /// <summary>On the live backend the first call asks the cloud and answers false meanwhile.</summary>
    public static bool IsTestDevice()
    {
        var flag = CloudPreferences.IsLocalTestDevice;
        if (flag.Value == -1 && !IpAddressManager.IsLive)
            flag.Value = 1;
        else if (flag.Value == -1)
            GetLocalTestDeviceStatus(DeviceBridges.AdvertisingId);
        return flag.Value == 1;
    }

    public static void GetLocalTestDeviceStatus(string advertisingId)
    {
        if (advertisingId.Length == 0 || !Gateway.IsOpen)
            return;
        Gateway.Tables.QueryAll(new(Tables.TestDevices, advertisingId))
            .Do(rows => CloudPreferences.IsLocalTestDevice.Value = rows.Count > 0 ? 1 : 0)
            .Report(nameof(GetLocalTestDeviceStatus));
    }
}
