using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Cloud.Sync;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Purchases;

namespace Marrowbloom.Game.Store.Purchases;

/// <summary>
/// The cloud's row for each purchase. A row follows its record, and can be written any number of times.
/// </summary>
public static class PurchaseRows
{
    private const string Token = "PurchaseToken";

    /// <summary>Sends the balance and the purchases that the cloud lacks. What fails is sent again later.</summary>
    public static void SendStatusToServer() => CloudCall.Start(nameof(SendStatusToServer), _ => SendMissing());

    /// <summary>The descriptions of all that this player has bought on any device, oldest first.</summary>
    public static void GetCurrentUserInapp(Action<IReadOnlyList<string>> heard) => CloudCall.Start(
        nameof(GetCurrentUserInapp),
        id => SendMissing().Next(_ => RowsOf(id)).Do(rows => heard(
            [.. rows.OrderBy(row => StoredText.Date(row.Text("PurchaseDate"))).Select(row => row.Text("InAppType"))])));

    /// <summary>Two players have become one: the purchases of the one who goes pass to the one who stays.</summary>
    public static void GetOldInAppData(string oldId, string newId) =>
        CloudCall.Start(nameof(GetOldInAppData), _ => RowsOf(oldId).Do(rows =>
        {
            foreach (var row in rows)
            {
                Gateway.Tables.Update(Tables.Purchases, Tables.Purchases.KeyOf(row), [Change.Set("Unique_Id", newId)])
                    .Report("UpdateOldInAppWithNewId");
                UserProfile.AddOldPurchaseDeteilsInXML(FillUserPurchaseData(row));
            }

            PurchaseGrant.ReadPurchaseDetails();
        }));

    private static Answer<IReadOnlyList<Row>> RowsOf(string id) =>
        Gateway.Tables.QueryAll(new(Tables.Purchases, id) { Index = Tables.ByPlayer }).ForThisPlayer();

    private static Answer<Done> SendMissing()
    {
        if (UserProfile.PurchaseDetails.FirstOrDefault(record => record.ProcessComplete == 0) is not { } missing)
            return Answer.Done();
        return SendCoins().Next(_ => InsertUserPurchaseData(missing, missing.Order_Id)).Next(_ => SendMissing());
    }

    private static Answer<Done> SendCoins()
    {
        var sent = new Answer<Done>();
        var failed = Reply<Done>.Failed("the balance was not saved");
        if (!DataBaseManager.UpdateUserProfileCoins(
            callback: status => sent.Give(status == RequestStatus.Success ? Reply<Done>.Of(default) : failed)))
            sent.Give(failed);
        return sent;
    }

    private static Answer<Done> InsertUserPurchaseData(UserPurchaseDetails record, string orderId)
    {
        var ended = new Answer<Done>();
        var isOurs = Test.Equal(Token, record.PurchaseToken) with { OrMissing = true };
        Gateway.Tables.Update(Tables.Purchases, new(orderId), Change.SetAll(Tables.Purchases, RowOf(record)), isOurs)
            .ForThisPlayer().Watch(reply =>
            {
                // another device has counted up to the same order id
                if (reply.IsRefused && orderId == record.Order_Id)
                {
                    InsertUserPurchaseData(record, $"{orderId}_{record.PurchaseToken}").Watch(ended.Give);
                    return;
                }

                if (reply.IsOk)
                {
                    record.ProcessComplete = 1;
                    UserProfile.UpdatePurchaseDetailsNode(record);
                }

                ended.Give(reply);
            });
        return ended;
    }

    private static Row RowOf(UserPurchaseDetails record) => PlayerRecords.Dated(new Row
    {
        ["Unique_Id"] = UserProfile.UniqueId,
        ["price"] = CloudCall.Or(record.Price, "0"),
        ["CurrancyCode"] = record.CurrancyCode,
        ["PurchaseDate"] = record.PurchaseDate,
        ["PurchasedCoins"] = record.PurchasedCoins,
        ["InAppType"] = record.InAppType,
        ["Plateform"] = record.Plateform,
        ["PlayingDay"] = record.PlayingDay,
        ["ProcessComplete"] = 1,
        ["ProcessType"] = "0",
        ["SessionCount"] = record.SessionCount,
        ["ShopOpenCount"] = record.ShopOpenCount,
        ["Verified"] = 1,
        ["LastUnlockedLevel"] = record.LastUnlockedLevel,
        ["FBLogin"] = record.FBLogin ? 1 : 0,
        ["LevelRetry"] = record.LevelRetry,
        ["Baseprice"] = record.Baseprice,
        ["sku"] = record.Sku,
        ["EventName"] = record.EventName,
        [Token] = record.PurchaseToken,
    });

    private static UserPurchaseDetails FillUserPurchaseData(Row row) => new()
    {
        Order_Id = row.Text("Order_Id"),
        Price = row.Text("price"),
        CurrancyCode = row.Text("CurrancyCode"),
        PurchaseDate = row.Text("PurchaseDate"),
        PurchasedCoins = row.Int("PurchasedCoins"),
        InAppType = row.Text("InAppType"),
        Plateform = row.Text("Plateform"),
        PlayingDay = row.Int("PlayingDay"),
        ProcessComplete = row.Int("ProcessComplete"),
        SessionCount = row.Int("SessionCount"),
        ShopOpenCount = row.Int("ShopOpenCount"),
        Verified = row.Int("Verified"),
        LastUnlockedLevel = row.Int("LastUnlockedLevel"),
        FBLogin = row.Int("FBLogin") != 0,
        LevelRetry = row.Int("LevelRetry"),
        Baseprice = row.Text("Baseprice"),
        Sku = row.Text("sku"),
        EventName = row.Text("EventName"),
        PurchaseToken = row.Text(Token),
    };
}
