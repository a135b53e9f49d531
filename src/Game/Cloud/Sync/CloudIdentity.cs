using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Sync;

/// <summary>The id under which the cloud keeps this player's rows.</summary>
public static class CloudIdentity
{
    private const string NobodysDrawer = "Nobodys_";

    private static readonly int[] PowersOfTheRow = [1, 2, 3, 4, 6, 7, 8];

    /// <summary>Answers with <see cref="UserProfile.UniqueId"/>, after making sure that there is one.</summary>
    public static Answer<string> FetchUserCognitoId()
    {
        if (!Gateway.IsOpen)
            return Answer.Error<string>("the cloud is off or out of reach");
        if (UserProfile.UniqueId.Length == 0)
            UserProfile.UniqueId = Gateway.Identity.Cached;
        if (UserProfile.UniqueId.Length > 0)
            return Answer.Of(UserProfile.UniqueId);

        // of two fetches at once the first counts: rows may have been written under its id
        return Gateway.Identity.Fetch().ForThisPlayer()
            .Map(id => UserProfile.UniqueId = CloudCall.Or(UserProfile.UniqueId, id));
    }

    /// <summary>
    /// Forgets the installation's identity: after <see cref="ClearAllLists"/> the next fetch brings a new one.
    /// </summary>
    public static void RemoveCognitoId() => Gateway.Identity.Clear();

    /// <summary>
    /// Wipes the present player from the device and switches it to another one, whose progress the next sync brings.
    /// What the cloud doesn't keep, such as events, waits in each one's drawer. Call
    /// <see cref="DataBaseManager.UploadProgress"/> first.
    /// </summary>
    /// <param name="uniqueId">The other player; empty: whom the installation's identity names.</param>
    public static void ClearAllLists(string uniqueId)
    {
        DataBaseManager.Instance.ForgetPlayer();
        var preferences = GameHost.Current.Preferences;
        CloudPreferences.DrawerOf(UserProfile.UniqueId).Value = preferences.Drawer;
        CloudPreferences.PartOf(UserProfile.UniqueId).Value = SharedGoods.PutAside();
        preferences.Drawer = NobodysDrawer;
        CloudPreferences.UserChanged.Value = 1;
        CloudPreferences.UniqueIdToMerge.Delete();
        CloudPreferences.AdoptedLevel.Delete();
        CloudPreferences.ExtraCoinsAdded.Delete();
        ProfilePreferences.TotalInAppCount.Delete();
        foreach (var power in PowersOfTheRow)
            ProfilePreferences.TotalPowerUsed(power).Value = 0;
        UserProfile.Sessions.DeleteSessionData();
        UserProfile.DeleteUserData();
        UserProfile.UniqueId = uniqueId; // the new file repeats it
        SharedGoods.TakeUp(CloudPreferences.PartOf(uniqueId).Value);
        UserProfile.DeleteLevelData();
        UserProfile.CurrentLevel = 1;
        UserProfile.UpdateCoinBalance();

        // what runs ends while neither player's drawer is open, and so takes nothing from them
        DataBaseManager.EndRunningEvents();
        DataBaseManager.OnUserChanged.Emit();
        var drawer = CloudPreferences.DrawerOf(uniqueId);
        UserProfile.OpenDrawer(drawer.IsSet ? drawer.Value : $"{UserProfile.File.DeviceId}_");
        GameHost.Current.Files.SaveTogether();
    }
}
