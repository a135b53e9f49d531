using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Levels;

/// <summary>What the choice of a level's form remembers, and the numbers that tune it.</summary>
public static class LevelPreferences
{
    /// <summary>How well each finished level was played, in percent, joined by '_'.</summary>
    public static readonly OwnPreference<string> UserBehaviourPer = new("UserBehaviourPer", "");

    /// <summary>The number of the level whose play began last.</summary>
    public static readonly Preference<string> LastPlayedLevel = new("lastPlayedLevel", "");

    /// <summary>The boss of the last level that was opened with one.</summary>
    public static readonly Preference<int> LastbossLevel = new("lastbossLevel", 0);

    /// <summary>The boss of the last level with one for which boosters were offered.</summary>
    public static readonly Preference<int> LoadingHintBoostBoss = new("LoadingHintBoostBoss", 0);

    /// <summary>True once the player has set off a power with a tap.</summary>
    public static readonly Preference<bool> StripeTapHint = new("stripeTapHint", false);

    /// <summary>The level whose tries a developer's copy is counting.</summary>
    public static readonly Preference<int> LastLevelno = new("lastLevelno", 0);

    /// <summary>The hard levels after the last pick, joined by ';'.</summary>
    public static readonly Preference<string> GetHardLevelList = new("GetHardLevelList", "");

    // the last level of each band and the lost tries after which its levels get gentler
    private static readonly (int UpTo, Preference<int> Retries)[] RetryBands =
    [
        Band(20, 1), Band(30, 2), Band(40, 3), Band(60, 4), Band(80, 4), Band(100, 6), Band(120, 6), Band(140, 6),
        Band(160, 6), Band(180, 6), Band(200, 6),
    ];

    /// <summary>True once the level was started.</summary>
    public static Preference<bool> LoggedStart(int level) => new($"loggedStartSP{level}", false);

    /// <summary>True once the level was won.</summary>
    public static Preference<bool> LoggedEnd(int level) => new($"loggedEndSP{level}", false);

    /// <summary>The lost tries after which a level gets gentler; the last band holds for all later levels.</summary>
    public static Preference<int> AverageRetries(int level) =>
        Array.Find(RetryBands, band => level <= band.UpTo).Retries ?? RetryBands[^1].Retries;

    private static (int UpTo, Preference<int> Retries) Band(int upTo, int retries) =>
        (upTo, new($"AvgRetry_LevelUpto_{upTo}", retries));
}
