using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.App;
using Marrowbloom.Game.Cloud.Content;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Sessions;

namespace Marrowbloom.Game.Cloud;

/// <summary>
/// The player's progress in the cloud, the values that tune the game, and the client of the friends' network.
/// </summary>
internal sealed class CloudArea : Area
{
    private const double ConstantsDelay = 1.5;
    private const double FriendsDelay = 3;

    // The disk goes first: else the cloud opens the next level to whoever is killed before the win is saved, without all
    // that it has given. A disk that refuses keeps no level from the cloud.
    private const double DiskTime = 0.5;

    private bool _isIpAddressCalled;

    public override void AddManagers(GameObject managers)
    {
        managers.Add<DataBaseManager>();
        managers.Add<OtherDevices>();
        managers.Add<RemoteConstants>();
        managers.Add<FacebookManager>();
    }

    public override void TakePlaces(GameObject managers)
    {
        Consent.Instance.OnUserAgeFetched.Connect(managers, isGiven =>
        {
            if (isGiven)
                Begin(managers);
        });
        SessionManager.Instance.OnSessionCountUpdate.Connect(managers, _ =>
        {
            DataBaseManager.CallOnSessionUpdate();
            DataBaseManager.GetUserProfileData();
        });
        UserProfile.OnCoinsToSync.Connect(managers, SendCoins);
        UserProfile.OnProfileToSync.Connect(managers, () => DataBaseManager.UpdateUserProfileData());
        UserProfile.OnLevelToSync.Connect(managers, level => managers.After(DiskTime, () =>
        {
            DataBaseManager.UpdateUserLevelData(level);
            DataBaseManager.UpdateUserProfileData();
        }));
    }

    private static void SendCoins() => DataBaseManager.UpdateUserProfileCoins(callback: status =>
    {
        if (status == RequestStatus.Success)
            UserProfile.OnCoinsSynced.Emit();
    });

    private void Begin(GameObject managers)
    {
        managers.After(FriendsDelay, FacebookManager.Instance.FB_Init);
        if (!_isIpAddressCalled)
            managers.After(ConstantsDelay, DataBaseManager.CallOnSessionUpdate);
        _isIpAddressCalled = true;
    }
}
