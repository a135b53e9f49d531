using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Cloud.Sync.Records;

/// <summary>The rows that sum a player up for the makers. They are made when asked for; play sends none.</summary>
public static class PlayerStatistics
{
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

    /// <summary>The row of <see cref="Tables.PlayerAverages"/>: over all days since the first, and over those played.</summary>
    public static Row UserAverageData()
    {
        var row = new Row { ["UniqueId"] = UserProfile.UniqueId, ["UserType"] = UserProfile.CurrentUserType.ToString() };
        Add("", UserProfile.GetPlayingDay());
        Add("ActiveDays", UserProfile.GetActivePlayingDay());
        return PlayerRecords.Dated(row);

        void Add(string prefix, int days)
        {
            var day = UserProfile.GetUserAvgData(days);
            row[prefix + "AvgSpendingCoins"] = day.SpendingCoins;
            row[prefix + "AvgDailyCompletedLevels"] = day.CompletedLevels;
            row[prefix + "AvgDailySessions"] = day.Sessions;
            row[prefix + "AvgTotalTimeSpent"] = StoredText.Of(day.TimeSpent);
            row[prefix + "AvgTotalRetries"] = day.Retries;
            row[prefix + "AvgDailyPurchase"] = day.Purchases;
            row[prefix + "AvgDiffNoOfLevelsBW2Purchase"] = days < 1 ? 0 : UserProfile.GetDiffOfLevelsBwPurchase(days);
            row[prefix + "AvgRetryInHardLevels"] = row[prefix + "AvgRetryInMediumPlusLevels"] = 0;
        }
    }
}
