using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside.Rows;
using Marrowbloom.Game.Cloud.Friends;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Cloud.Sync.Levels;

/// <summary>A level's record as a row of the cloud, in the three ways in which it gets there.</summary>
internal static class LevelRows
{
    public static readonly string[] Compared = ["LevelScore", "LevelStar", "LevelNo", "Unique_Id"];

    public static LevelResult ResultOf(Row row) =>
        new(row.Int("LevelNo"), Math.Max(0, row.Int("LevelScore")), Math.Clamp(row.Int("LevelStar"), 0, 3));

    /// <summary>After a level was played. A stored score and stored stars are never lowered.</summary>
    public static Row Played(LevelData record, Row? stored)
    {
        var row = Common(record, noText: "NA");
        row["LevelSequence"] = ProfilePreferences.LevelSequence.Value;
        row["TotalCoins"] = UserProfile.CoinBalance;
        row["UserType"] = UserProfile.CurrentUserType.ToString();
        if (stored is null)
        {
            row["DifficultyBy"] = row["EpisodeNumber"] = 0;
            row["status"] = 1;
            row["Theme"] = LevelData.MainTheme;
        }
        else
        {
            row["LevelScore"] = Math.Max(record.LevelScore, stored.Int("LevelScore"));
            row["LevelStar"] = Math.Max(record.LevelStar, stored.Int("LevelStar"));
        }

        return row;
    }

    /// <summary>In a batch of a sync.</summary>
    public static Row Uploaded(LevelData record)
    {
        var row = Common(record, noText: "0");
        row["FB_Id"] = SocialIdentity.MeId;
        row["LevelSequence"] = record.LevelSequence;
        row["TotalCoins"] = record.TotalCoins;
        row["UserType"] = record.UserType;
        return row;
    }

    private static Row Common(LevelData record, string noText) => new()
    {
        ["Unique_Id"] = UserProfile.UniqueId,
        ["LevelNo"] = record.LevelNo,
        ["LevelScore"] = record.LevelScore,
        ["LevelStar"] = record.LevelStar,
        ["LevelType"] = CloudCall.Or(record.LevelType, noText),
        ["RemainingMoves"] = record.RemainingMoves,
        ["StartTime"] = StoredText.Of(record.StartTime),
        ["CompTime"] = StoredText.Of(record.CompTime),
        ["RemainingObjectives"] = CloudCall.Or(record.RemainingObjectives, "NA"),
        ["StartSession"] = record.StartSession,
        ["EndSession"] = record.EndSession,
        ["TotalSpentCoin"] = record.TotalSpentCoin,
        ["BoostPowerUsed"] = record.BoostPowerUsed,
        ["InGamePowerUsed"] = record.InGamePowerUsed,
        ["TotalRescueCount"] = record.TotalRescueCount,
        ["TotalMultiRescueCount"] = record.TotalMultiRescueCount,
        ["MaxRescueCount"] = record.MaxRescueCount,
        ["TotalLevelRetry"] = record.TotalLevelRetry,
        ["ObjectiveType"] = CloudCall.Or(record.ObjectiveType, "0"),
        ["HammerPower"] = record.HammerPower.ToString(),
        ["HorizontalStripe"] = record.HorizontalStripe.ToString(),
        ["ShufflePower"] = record.ShufflePower.ToString(),
        ["VerticleStripe"] = record.VerticleStripe.ToString(),
        ["SwapPower"] = record.SwapPower.ToString(),
        ["MovesPlusPower"] = record.MovesPlusPower.ToString(),
        ["RainbowPower"] = record.RainbowPower.ToString(),
        ["BombPower"] = record.BombPower.ToString(),
        ["LifeRefillCoins"] = record.LifeRefillCoins,
        ["PurchaseCount"] = record.PurchaseCount,
        ["ShopOpenCount"] = record.ShopOpenCount,
        ["DifficultyBy"] = record.DifficultyBy,
        ["PercentageScore"] = record.PercentageScore,
        ["PercentageMoves"] = record.PercentageMoves,
        ["PercentageTime"] = record.PercentageTime,
        ["PercentageObjectives"] = record.PercentageObjectives,
        ["PercentageRetries"] = record.PercentageRetries,
        ["PercentageLevelType"] = record.PercentageLevelType,
        ["PercentageAverage"] = record.PercentageAverage,
        ["PercentageTotalLevelAvg"] = record.PercentageTotalLevelAvg,
        ["FreeCoins"] = record.FreeCoins,
        ["FreePowers"] = record.FreePowers,
        ["FreeRescue"] = record.FreeRescue,
        ["TotalAdSeen"] = record.TotalAdSeen,
        ["TrophyEnabled"] = record.TrophyEnabled,
        ["TrophyStatus"] = record.TrophyStatus,
        ["UpdatedDateTime"] = CloudCall.Now,
    };
}
