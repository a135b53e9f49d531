/*
 * Keeps one cloud row per paying player, a snapshot of progress, power use, sessions and
 * purchases. An update first loads the stored row, because whether one exists decides if a player
 * of type "Normal" is written at all. The new row is then built wholly from the profile and the
 * session and offer state on the device; nothing is carried over from the stored one.
 */
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;
using Marrowbloom.Game.Profile.Sessions;
using Marrowbloom.Game.Store.Offers;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>The row that tells the makers where a paying player stands. Play never writes it.</summary>
public static class PayingUserData
{
    /// <summary>
    /// Writes the row anew. A player whom the store has not judged yet gets none, but keeps theirs up to date.
    /// </summary>
    public static void UpdatePayingUserData()
    {
        // Players of this type end here, before any cloud call, even if a row of theirs is stored.
        if (UserProfile.PayingUserType == "NonPayer")
            return;
        // With no stored row, "Normal" ends as done and writes nothing, while other types get
        // their first row. With a stored row, "Normal" is saved too. The new row is built only
        // after the load has answered, so it holds the values of that moment.
        CloudCall.Start(nameof(UpdatePayingUserData), id => Gateway.Tables.Load(Tables.PayingPlayers, new(id))
            .ForThisPlayer().Next(stored => stored is null && UserProfile.PayingUserType == "Normal"
                ? Answer.Done()
                : Gateway.Tables.Save(Tables.PayingPlayers, NewRow())));
    }

    private static Row NewRow()
    {
        var levels = UserProfile.LevelDetails;
        // This is null when the last unlocked level has no record. The row then takes the current
        // time as the level's start, and 0 for its shop visits, purchases and sessions.
        var last = UserProfile.GetLevelData(UserProfile.LastUnlokedLevel);
        // Read once, so that Session and LastLevelSession rest on the same number: in session 12,
        // a level begun in session 9 gives 3.
        var session = SessionManager.Instance.SessionCount;
        return PlayerRecords.Dated(new Row
        {
            ["Unique_Id"] = UserProfile.UniqueId,
            ["LastUnlockedLevel"] = UserProfile.LastUnlokedLevel,
            ["LastLevelRetry"] = UserProfile.LastLevelRetry,
            ["HammerPower"] = Power(1),
            ["VerticleStripe"] = Power(4),
            ["HorizontalStripe"] = Power(2),
            ["RainbowPower"] = Power(7),
            ["BombPower"] = Power(8),
            ["ShufflePower"] = Power(3),
            ["MovesPlusPower"] = Power(6),
            ["TotalRescueCount"] = levels.Total(level => level.TotalRescueCount),
            ["TotalMultiRescueCount"] = levels.Total(level => level.TotalMultiRescueCount),
            ["UserType"] = UserProfile.PayingUserType,
            ["FB_Id"] = SocialIdentity.MeId,
            ["PlayingDay"] = UserProfile.GetPlayingDay(),
            ["ShopOpenCount"] = UserProfile.GetShopOpenCount(),
            ["AdvertisingId"] = CloudCall.AdvertisingId,
            ["Version"] = UserProfile.AppVersion,
            ["OfferId"] = StoredText.Of(OfferChoice.Instance.UserOfferId),
            ["Session"] = session,
            ["DeviceInfo"] = UserProfile.DeviceInfo,
            ["Platform"] = UserProfile.PlatForm,
            ["LastLevelStartDate"] = last?.StartTime is { } start ? StoredText.Of(start) : CloudCall.Now,
            ["MaxRetriesForAnyLevel"] = levels.Max(level => level.TotalLevelRetry),
            ["MaxSessionsForAnyLevel"] = levels.Max(level => level.EndSession - level.StartSession),
            ["LevelShopCount"] = last?.ShopOpenCount ?? 0,
            ["LevelPurchaseCount"] = last?.PurchaseCount ?? 0,
            ["TotalInAppCount"] = ProfilePreferences.TotalInAppCount.Value,
            ["LastLevelSession"] = last is null ? 0 : session - last.StartSession,
        });
    }

    /// <summary>
    /// Power totals are stored as text, unlike numeric columns such as LevelShopCount; returning
    /// the number would change the type of seven columns.
    /// </summary>
    private static string Power(int id) => PowerUse.Total(id).ToString();
}
