using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Spare.Records;

/// <summary>What the tables that tune the game leave on the device.</summary>
public static class TuningPreferences
{
    /// <summary>While it holds a text, the daily rewards are not read.</summary>
    public static readonly Preference<string> DailyBonusRewards = new("DailyBonusRewards_AWS", "");

    /// <summary>The load condition under which the player is counted as not affected; empty: none.</summary>
    public static readonly Preference<string> OfflineLevelCondition = new("OfflineLevelCondition", "");
}
