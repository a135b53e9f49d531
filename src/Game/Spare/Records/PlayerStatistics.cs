using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud;
using Marrowbloom.Game.Cloud.Records;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>The rows that sum a player up for the makers. They are made when asked for; play sends none.</summary>
public static class PlayerStatistics
{
    /// <summary>Writes the row of <see cref="Tables.LastLevels"/>: the first time blank, from then on filled.</summary>
    public static bool UpdateLastLevelDetails() => CloudCall.Start(nameof(UpdateLastLevelDetails), id =>
        CloudCall.LoadAndSave(
            Tables.LastLevels, new(id), stored => stored is null ? UserLastLevelDetails() : Filled()));

    /// <summary>Writes these averages into the player's row, which is made if it is missing.</summary>
    public static bool UpdateUserAverageData(Row data) => CloudCall.Start(nameof(UpdateUserAverageData), id =>
        Gateway.Tables.Save(Tables.PlayerAverages, PlayerRecords.Dated(new Row(data) { ["UniqueId"] = id })));

    /// <summary>A new row of <see cref="Tables.LastLevels"/>.</summary>
    public static Row UserLastLevelDetails() => PlayerRecords.Dated(new Row
    {
        ["UniqueId"] = UserProfile.UniqueId,
        ["LastLevelRetry"] = 0,
        ["LastUnlockedLevel"] = UserProfile.LastUnlokedLevel,
        ["LastPurchaseOnLevel"] = 0,
        ["TotalInApp"] = 0,
        ["CurrentCoins"] = UserProfile.CoinBalance,
        ["LastPlayedDate"] = CloudCall.Now,
        ["FirstPlayingDate"] = StoredText.Of(UserProfile.FirstPlayingDay),
        ["LastLevelStartDate"] = "0",
        ["LastPurchaseDate"] = "0",
        ["PlayingDay"] = 0,
        ["MaxRetryForAnyLevel"] = 0,
        ["TotalSpentAmount"] = UserProfile.TotalSpentAmount,
    });

    /// <summary>
    /// The row of <see cref="Tables.PlayerAverages"/>: over all days since the first, and over those played.
    /// </summary>
    public static Row UserAverageData()
    {
        var row =
            new Row { ["UniqueId"] = UserProfile.UniqueId, ["UserType"] = UserProfile.CurrentUserType.ToString() };
        Add("", UserProfile.GetPlayingDay());
        Add("ActiveDays", UserProfile.GetActivePlayingDay());
        return PlayerRecords.Dated(row);

        void Add(string prefix, int days)
        {
            var day = GetUserAvgData(days);
            row[prefix + "AvgSpendingCoins"] = day.SpendingCoins;
            row[prefix + "AvgDailyCompletedLevels"] = day.CompletedLevels;
            row[prefix + "AvgDailySessions"] = day.Sessions;
            row[prefix + "AvgTotalTimeSpent"] = StoredText.Of(day.TimeSpent);
            row[prefix + "AvgTotalRetries"] = day.Retries;
            row[prefix + "AvgDailyPurchase"] = day.Purchases;
            row[prefix + "AvgDiffNoOfLevelsBW2Purchase"] = days < 1 ? 0 : GetDiffOfLevelsBwPurchase(days);
            row[prefix + "AvgRetryInHardLevels"] = row[prefix + "AvgRetryInMediumPlusLevels"] = 0;
        }
    }

    /// <summary>Levels gained between the first and the last purchase, by the day.</summary>
    public static float GetDiffOfLevelsBwPurchase(int days) => UserProfile.PurchaseDetails is [var first, .., var last]
        ? (float)(last.LastUnlockedLevel - first.LastUnlockedLevel) / days
        : 0;

    /// <param name="days">
    /// Over how many days: <see cref="UserProfile.GetPlayingDay"/> or <see cref="UserProfile.GetActivePlayingDay"/>.
    /// Without any, all is 0.
    /// </param>
    public static UserAverageData GetUserAvgData(int days)
    {
        if (days < 1)
            return default;
        return new(
            UserProfile.LevelDetails.Total(level => level.TotalSpentCoin) / days,
            (UserProfile.LevelDetails.Count - 1) / days,
            UserProfile.Sessions.Count / days,
            UserProfile.GetTotalSessionDuration() / days,
            UserProfile.LevelDetails.Total(level => level.TotalLevelRetry) / days,
            UserProfile.Sessions.SessionDetails.Total(session => session.TotalPurchase) / days);
    }

    private static Row Filled()
    {
        var purchase = UserProfile.PurchaseDetails.LastOrDefault();
        var start = UserProfile.GetLevelData(UserProfile.LastUnlokedLevel)?.StartTime;
        return new Row(UserLastLevelDetails())
        {
            ["LastLevelRetry"] = UserProfile.LastLevelRetry,
            ["LastPurchaseOnLevel"] = purchase?.LastUnlockedLevel ?? 0,
            ["TotalInApp"] = ProfilePreferences.TotalInAppCount.Value,
            ["LastLevelStartDate"] = StoredText.Of(start),
            ["LastPurchaseDate"] = purchase?.PurchaseDate ?? "NA",
            ["PlayingDay"] = UserProfile.GetPlayingDay(),
            ["MaxRetryForAnyLevel"] = UserProfile.LevelDetails.Max(level => level.TotalLevelRetry),
        };
    }
}
