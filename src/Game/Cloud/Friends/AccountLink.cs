using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>
/// Finds out which cloud player a login belongs to. The first account that a device meets is joined with the device's
/// own player; any other one switches the device to that account's.
/// </summary>
public static class AccountLink
{
    public const int CoinsForConnecting = 15;

    private const double LongestLookup = UserProfile.DefaultThresoldTime + 5;

    /// <summary>
    /// Joins the cloud player of this device's advertising id, unless that one belongs to an account.
    /// </summary>
    public static void CheckIfUserWithAdIdExist(string adId)
    {
        // every device without one has written "NA"
        if (adId is "" or "NA" || !Gateway.IsOpen)
            return;
        FriendsPreferences.FirstTimeLaunchAfterInstalled.Value++;
        DataBaseManager.EnableCommonSync(shouldCallDisableLoading: true, LongestLookup);
        FurthestPlayer(Tables.ByAdvertisingId, adId).ForThisPlayer()
            .Do(row => SyncCovered(row?.Text("FB_Id") == SocialIdentity.DefaultId ? row : null))
            .Report(nameof(CheckIfUserWithAdIdExist));
    }

    /// <summary>Of the profile rows with this key the furthest, and among equals the richest.</summary>
    internal static Answer<Row?> FurthestPlayer(TableIndex index, string key) =>
        Gateway.Tables.LoadAll(new(Tables.Profile, key) { Index = index })
            .Map(rows => rows.MaxBy(row => (row.Int("LastUnlockedLevel"), row.Int("Coin"))));

    /// <summary>
    /// The same answer, but an error if the player has given this login up or begun another before it arrives.
    /// </summary>
    internal static Answer<T> ForThisAttempt<T>(this Answer<T> answer) =>
        answer.While(() => FacebookManager.Attempts, "the login was given up");

    /// <summary>
    /// Links the device to an account and starts a sync. When this fails, nothing has changed. Until it is known, the
    /// connect window lets nobody past.
    /// </summary>
    /// <returns>The coins that the player has been paid for connecting.</returns>
    internal static Answer<int> CheckIfUserProfileExist(PlayingFriendsData me)
    {
        var isSwitch = SocialIdentity.IsKnown && SocialIdentity.MeId != me.Id;
        FriendsPreferences.FacebookProcessCompleted.Value = false;

        // the upload last, as the player may gain something during a slow lookup
        return FurthestPlayer(Tables.BySocialId, me.Id)
            .Next(row => (isSwitch ? DataBaseManager.UploadProgress() : Answer.Done()).Map(_ => row))
            .ForThisPlayer().ForThisAttempt().Map(row => Link(me, row, isSwitch));
    }

    /// <summary>Keeps the game covered until the sync with this player has ended, or has taken too long.</summary>
    private static void SyncCovered(Row? joined) => CloudWait.For(
        DataBaseManager.Instance,
        heard => DataBaseManager.GetUserProfileData(joined?.Text("Unique_Id") ?? "", heard),
        patience: LongestLookup);

    private static int Link(PlayingFriendsData me, Row? found, bool isSwitch)
    {
        var isFirst = !SocialIdentity.IsKnown;
        var coins = isFirst && found is null && !FriendsPreferences.IsFirstTimeLoggedIn.Value ? CoinsForConnecting : 0;
        GameHost.Current.Files.SaveTogether();
        (SocialIdentity.MeId, SocialIdentity.MeName) = (me.Id, me.Name);
        if (found is not null && (isFirst || isSwitch))
            FriendsPreferences.PlayerStatus.Value = true;
        if (isSwitch)
            SwitchTo(found);
        else if (isFirst && found is not null)
            Join(found);
        if (coins > 0)
            UserProfile.AddCoins(coins, shouldUpdateAWS: false, CoinType.Free);
        UserProfile.StoreAllLevels([], me.Id);
        FriendsPreferences.FacebookProcessCompleted.Value = FriendsPreferences.IsFirstTimeLoggedIn.Value = true;
        SyncCovered(found);
        // by the account's id in this row other devices and friends find the player
        if (found is null && !isSwitch)
            DataBaseManager.UpdateUserProfileData();
        return coins;
    }

    private static void Join(Row found)
    {
        if (ProfilePreferences.MayExchangeAvatar.Value)
            UserProfile.TakeAvatar(found.Int("AvatarId"));
        CloudPreferences.IsDefaultLogin.Value = 1;
        DataBaseManager.EndRunningEvents();
    }

    private static void SwitchTo(Row? found)
    {
        if (found is null)
            CloudIdentity.RemoveCognitoId();
        UserProfile.TakeAvatar(found?.Int("AvatarId") ?? 0);
        ProfilePreferences.GameUserName.Value = found?.Text("UserName") ?? "";
        CloudIdentity.ClearAllLists(found?.Text("Unique_Id") ?? "");
    }
}
