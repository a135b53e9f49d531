using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>
/// What is stored of a level record, in the order of the file. A new field is a property and a row here.
/// </summary>
internal static class LevelDataFields
{
    /// <summary>The fields of the main map's records.</summary>
    public static readonly IReadOnlyList<Field<LevelData>> Main =
    [
        new("LevelNo", r => r.LevelNo, (r, v) => r.LevelNo = v),
        new("Unique_Id", r => r.Unique_Id, (r, v) => r.Unique_Id = v),
        new("FB_Id", r => r.FB_Id, (r, v) => r.FB_Id = v),
        new("LevelScore", r => r.LevelScore, (r, v) => r.LevelScore = v),
        new("LevelStar", r => r.LevelStar, (r, v) => r.LevelStar = v),
        new("LevelType", r => r.LevelType, (r, v) => r.LevelType = v),
        new("RemainingMoves", r => r.RemainingMoves, (r, v) => r.RemainingMoves = v),
        new("Status", r => r.Status, (r, v) => r.Status = v),
        new("CompTime", r => r.CompTime, (r, v) => r.CompTime = v),
        new("StartTime", r => r.StartTime, (r, v) => r.StartTime = v),
        new("RemainingObjectives", r => r.RemainingObjectives, (r, v) => r.RemainingObjectives = v),
        new("StartSession", r => r.StartSession, (r, v) => r.StartSession = v),
        new("EndSession", r => r.EndSession, (r, v) => r.EndSession = v),
        new("TotalSpentCoin", r => r.TotalSpentCoin, (r, v) => r.TotalSpentCoin = v),
        new("BoostPowerUsed", r => r.BoostPowerUsed, (r, v) => r.BoostPowerUsed = v),
        new("InGamePowerUsed", r => r.InGamePowerUsed, (r, v) => r.InGamePowerUsed = v),
        new("TotalRescueCount", r => r.TotalRescueCount, (r, v) => r.TotalRescueCount = v),
        new("TotalMultiRescueCount", r => r.TotalMultiRescueCount, (r, v) => r.TotalMultiRescueCount = v),
        new("MaxRescueCount", r => r.MaxRescueCount, (r, v) => r.MaxRescueCount = v),
        new("TotalLevelRetry", r => r.TotalLevelRetry, (r, v) => r.TotalLevelRetry = v),
        new("ObjectiveType", r => r.ObjectiveType, (r, v) => r.ObjectiveType = v),
        Power("HammerPower", r => r.HammerPower, (r, v) => r.HammerPower = v),
        Power("SwapPower", r => r.SwapPower, (r, v) => r.SwapPower = v),
        Power("VerticleStripe", r => r.VerticleStripe, (r, v) => r.VerticleStripe = v),
        Power("HorizontalStripe", r => r.HorizontalStripe, (r, v) => r.HorizontalStripe = v),
        Power("RainbowPower", r => r.RainbowPower, (r, v) => r.RainbowPower = v),
        Power("BombPower", r => r.BombPower, (r, v) => r.BombPower = v),
        Power("ShufflePower", r => r.ShufflePower, (r, v) => r.ShufflePower = v),
        Power("MovesPlusPower", r => r.MovesPlusPower, (r, v) => r.MovesPlusPower = v),
        new("LifeRefillCoins", r => r.LifeRefillCoins, (r, v) => r.LifeRefillCoins = v),
        new("LevelSequence", r => r.LevelSequence, (r, v) => r.LevelSequence = v),
        new("TotalCoins", r => r.TotalCoins, (r, v) => r.TotalCoins = v),
        new("UserType", r => r.UserType, (r, v) => r.UserType = v),
        new("PurchaseCount", r => r.PurchaseCount, (r, v) => r.PurchaseCount = v),
        new("ShopOpenCount", r => r.ShopOpenCount, (r, v) => r.ShopOpenCount = v),
        new("DifficultyBy", r => r.DifficultyBy, (r, v) => r.DifficultyBy = v),
        new("PercentageScore", r => r.PercentageScore, (r, v) => r.PercentageScore = v),
        new("PercentageMoves", r => r.PercentageMoves, (r, v) => r.PercentageMoves = v),
        new("PercentageTime", r => r.PercentageTime, (r, v) => r.PercentageTime = v),
        new("PercentageObjectives", r => r.PercentageObjectives, (r, v) => r.PercentageObjectives = v),
        new("PercentageRetries", r => r.PercentageRetries, (r, v) => r.PercentageRetries = v),
        new("PercentageLevelType", r => r.PercentageLevelType, (r, v) => r.PercentageLevelType = v),
        new("PercentageAverage", r => r.PercentageAverage, (r, v) => r.PercentageAverage = v),
        new("PercentageTotalLevelAvg", r => r.PercentageTotalLevelAvg, (r, v) => r.PercentageTotalLevelAvg = v),
        new("FreeCoins", r => r.FreeCoins, (r, v) => r.FreeCoins = v),
        new("FreePowers", r => r.FreePowers, (r, v) => r.FreePowers = v),
        new("FreeRescue", r => r.FreeRescue, (r, v) => r.FreeRescue = v),
        new("TotalAdSeen", r => r.TotalAdSeen, (r, v) => r.TotalAdSeen = v),
        new("TrophyEnabled", r => r.TrophyEnabled, (r, v) => r.TrophyEnabled = v),
        new("TrophyStatus", r => r.TrophyStatus, (r, v) => r.TrophyStatus = v),
    ];

    /// <summary>Records of events and tournaments also say where they belong.</summary>
    public static readonly IReadOnlyList<Field<LevelData>> Themed =
        [.. Main, new("Theme", r => r.Theme, (r, v) => r.Theme = v)];

    private static Field<LevelData> Power(
        string name, Func<LevelData, PowerUse> get, Action<LevelData, PowerUse> set) =>
        new(name, record => get(record).ToString(), (record, text) => set(record, PowerUse.Read(text) ?? default));
}
