using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Sync.Player;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Cloud.Records;

/// <summary>
/// The small rows that tell the makers of one thing that the player did. Each is one save and is not tried again. False
/// means that the cloud is off or out of reach: nothing is sent then, and nobody called back.
/// </summary>
public static class PlayerRecords
{
    private const int FirstShopVisit = 3;

    private static int Purchases => ProfilePreferences.TotalInAppCount.Value;

    public static bool InsertSupportData(
        string email, string queryType, string message, Action<RequestStatus>? callback = null)
    {
        var row = Message(message);
        row["Email"] = email;
        row["QueryType"] = queryType;
        return Insert(nameof(InsertSupportData), Tables.Support, row, callback);
    }

    public static bool InsertFeedbackData(string message, Action<RequestStatus>? callback = null) =>
        Insert(nameof(InsertFeedbackData), Tables.Feedback, Message(message), callback);

    /// <param name="sharingFrom">The window that offered it.</param>
    /// <param name="sharingTo">The network.</param>
    /// <param name="isRewardGiven">Whether the share was rewarded.</param>
    /// <param name="isShareDone">False: it was begun and given up.</param>
    public static bool InsertSharingData(string sharingFrom, string sharingTo, bool isRewardGiven, bool isShareDone) =>
        Insert(nameof(InsertSharingData), Tables.Sharing, Dated(new Row
        {
            ["SharingDate"] = CloudCall.Now,
            ["LastUnlockedLevel"] = UserProfile.LastUnlokedLevel,
            ["PlayingDay"] = UserProfile.GetPlayingDay(),
            ["IsPaying"] = Purchases > 1 ? 1 : 0,
            ["RewardGiven"] = isRewardGiven ? 1 : 0,
            ["TotalPlayingFriends"] = FacebookManager.Friends.Playing.Count,
            ["Platform"] = UserProfile.PlatForm,
            ["DeviceInfo"] = UserProfile.DeviceInfo,
            ["AppVersion"] = UserProfile.AppVersion,
            ["SharingFrom"] = sharingFrom,
            ["SharingTo"] = sharingTo,
            ["ShareDone"] = isShareDone ? 1 : 0,
            ["AdvertisingId"] = CloudCall.AdvertisingId,
        }));

    /// <summary>A shop or an offer was closed. The first two visits are not told.</summary>
    /// <param name="openFrom">The window that it was opened from.</param>
    /// <param name="spentTime">Seconds for which it was open.</param>
    /// <param name="clickedInApp">The pack that was pressed; empty: none.</param>
    /// <param name="shopOpenBeforePurchase">Visits since the last purchase.</param>
    /// <param name="screenName">What was closed.</param>
    public static bool InsertUserShopDetails(
        string openFrom, float spentTime, string clickedInApp, int shopOpenBeforePurchase, string screenName) =>
        UserProfile.GetShopOpenCount() >= FirstShopVisit && Insert(
            nameof(InsertUserShopDetails), Tables.ShopVisits, Dated(new Row
            {
                ["TotalShopOpenCount"] = UserProfile.GetShopOpenCount(),
                ["SpentTime"] = spentTime,
                ["ClickedInApp"] = CloudCall.Or(clickedInApp, "NA"),
                ["IsPaying"] = Purchases > 0 ? 1 : 0,
                ["TotalInApp"] = Purchases,
                ["OpenFrom"] = openFrom,
                ["OpenBeforePurchase"] = shopOpenBeforePurchase,
                ["LastUnlockedLevel"] = UserProfile.LastUnlokedLevel,
                ["OpenDate"] = CloudCall.Today,
                ["ScreenName"] = screenName,
            }));

    /// <summary>A notification was tapped. It has one row a day, which a second call updates.</summary>
    public static bool InsertNotificationData(string notificationId, bool isRewardGiven) =>
        Insert(nameof(InsertNotificationData), Tables.Notifications, new Row
        {
            ["NotificationId"] = $"{notificationId}-{CloudCall.Today}",
            ["RewardGiven"] = isRewardGiven ? "True" : "False",
            ["ClickedTime"] = CloudCall.Now,
            ["UpdatedDate"] = CloudCall.Today,
        });

    internal static void StoreNextLevelDifficulty(Row profile, int fromLevel)
    {
        var next = profile.Text("NextLevelWithDifficulty");
        if (next is not ("" or "NA"))
            CloudPreferences.NextLevelDifficulty.Value = StoredText.Whole(next.Split('_')[0]) >= fromLevel ? next : "";
    }

    internal static Row Dated(Row row)
    {
        row["UpdatedDate"] = CloudCall.Today;
        row["UpdatedDateTime"] = CloudCall.Now;
        return row;
    }

    // all of these are texts
    private static Row Message(string message) => Dated(new Row
    {
        ["RegisterDate"] = CloudCall.Now,
        ["AppVersion"] = UserProfile.AppVersion,
        ["Platform"] = UserProfile.PlatForm,
        ["OS"] = GameHost.Current.Device.System,
        ["Model"] = GameHost.Current.Device.Model,
        ["IsPaying"] = Purchases > 1 ? "1" : "0",
        ["Comment"] = message,
        ["FacebookId"] = SocialIdentity.MeId,
        ["LastUnlockedLevel"] = StoredText.Of(UserProfile.LastUnlokedLevel),
        ["Coin"] = StoredText.Of(UserProfile.CoinBalance),
        ["PurchasedCoin"] = StoredText.Of(UserProfile.PurchasedCoin),
        ["SpentCoin"] = StoredText.Of(UserProfile.SpentCoin),
        ["FreeCoin"] = StoredText.Of(UserProfile.FreeCoin),
        ["UserName"] = UsersProfileData.UserName,
        ["AdvertisingId"] = CloudCall.AdvertisingId,
    });

    private static bool Insert(string name, Table table, Row row, Action<RequestStatus>? callback = null) =>
        CloudCall.Start(name, id => Gateway.Tables.Save(table, new(row) { [table.Hash.Name] = id }), callback);
}
