using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Progress;

/// <summary>
/// The player's progress on one level; a level is unlocked when its record exists. The profile hands out its live
/// records: change one in place and store it with <see cref="UserProfile.UpdateLevelData"/>.
/// </summary>
public sealed class LevelData : IStoredRecord<LevelData>
{
    /// <summary>The theme of all records of the main map.</summary>
    public const string MainTheme = "Default";

    /// <summary>The level's number in its list, from 1.</summary>
    public int LevelNo { get; set; }

    /// <summary>The tournament or event that the record belongs to, or <see cref="MainTheme"/>.</summary>
    public string Theme { get; set; } = MainTheme;

    public string Unique_Id { get; set; } = "";

    public string FB_Id { get; set; } = "";

    /// <summary>Stars of the best result, 0 to 3.</summary>
    public int LevelStar { get; set => field = Math.Clamp(value, 0, 3); }

    /// <summary>The best score; above 0 the level has been won.</summary>
    public int LevelScore { get; set; }

    /// <summary>The source and difficulty in which the level was last loaded; "M" before that.</summary>
    public string LevelType { get; set; } = "M";

    /// <summary>1: unlocked.</summary>
    public int Status { get; set; } = 1;

    /// <summary>The most moves that were left at a win.</summary>
    public int RemainingMoves { get; set; }

    /// <summary>When the level was first started, in UTC.</summary>
    public DateTime? StartTime { get; set; }

    /// <summary>When it was first won, in UTC.</summary>
    public DateTime? CompTime { get; set; }

    /// <summary>What was left of the goals at the last failed attempt.</summary>
    public string RemainingObjectives { get; set; } = "0";

    /// <summary>The play session of the first start.</summary>
    public int StartSession { get; set; }

    /// <summary>The play session of the first win.</summary>
    public int EndSession { get; set; }

    public int TotalSpentCoin { get; set; }

    /// <summary>Boosters taken along into the level.</summary>
    public int BoostPowerUsed { get; set; }

    /// <summary>Powers used during the level.</summary>
    public int InGamePowerUsed { get; set; }

    /// <summary>Continues bought or won, in all plays.</summary>
    public int TotalRescueCount { get; set; }

    /// <summary>Plays with more than one continue.</summary>
    public int TotalMultiRescueCount { get; set; }

    /// <summary>The most continues in one play.</summary>
    public int MaxRescueCount { get; set; }

    /// <summary>Failed attempts.</summary>
    public int TotalLevelRetry { get; set; }

    public string ObjectiveType { get; set; } = "Regular";

    public PowerUse HammerPower { get; set; }

    public PowerUse HorizontalStripe { get; set; }

    public PowerUse ShufflePower { get; set; }

    public PowerUse VerticleStripe { get; set; }

    public PowerUse SwapPower { get; set; }

    public PowerUse MovesPlusPower { get; set; }

    public PowerUse RainbowPower { get; set; }

    public PowerUse BombPower { get; set; }

    /// <summary>Coins spent on refilling lives while on this level.</summary>
    public int LifeRefillCoins { get; set; }

    /// <summary>The order of levels in force when the cloud last took the record; -1: never.</summary>
    public int LevelSequence { get; set; } = -1;

    /// <summary>The player's coins when the record was last stored.</summary>
    public int TotalCoins { get; set; }

    /// <summary>The player's skill when the record was last stored.</summary>
    public string UserType { get; set; } = "NA";

    /// <summary>Purchases while this was the last unlocked level.</summary>
    public int PurchaseCount { get; set; }

    /// <summary>Openings of the shop while this was the last unlocked level.</summary>
    public int ShopOpenCount { get; set; }

    /// <summary>What chose the level's difficulty.</summary>
    public int DifficultyBy { get; set; }

    // how the player did on the first 20 levels, measured by the running level
    public float PercentageScore { get; set; }

    public float PercentageMoves { get; set; }

    public float PercentageTime { get; set; }

    public float PercentageObjectives { get; set; }

    public float PercentageRetries { get; set; }

    public float PercentageLevelType { get; set; }

    public float PercentageAverage { get; set; }

    public float PercentageTotalLevelAvg { get; set; }

    // gifts received while this was the last unlocked level
    public int FreeCoins { get; set; }

    public int FreePowers { get; set; }

    public int FreeRescue { get; set; }

    public int TotalAdSeen { get; set; }

    /// <summary>1: the trophy event ran when the level was started.</summary>
    public int TrophyEnabled { get; set; }

    public int TrophyStatus { get; set; }

    LevelData IStoredRecord<LevelData>.Copy() => (LevelData)MemberwiseClone();

    bool IStoredRecord<LevelData>.IsSameAs(LevelData other) => LevelNo == other.LevelNo && Theme == other.Theme;
}
