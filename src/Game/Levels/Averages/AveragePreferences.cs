using Marrowbloom.Engine.Storage;

namespace Marrowbloom.Game.Levels.Averages;

/// <summary>Thresholds for judging a player against the averages. No rule of play reads them yet.</summary>
public static class AveragePreferences
{
    public static readonly Preference<int> LevelsCountToCheck = new("Last_Number_Of_Levels_ToCheck_Difficulty", 4);
    public static readonly Preference<int> MinPowersUsed = new("Min_Powers_Used_InLast_Few_Levels", 4);
    public static readonly Preference<int> MinRescueUsed = new("Min_Rescue_Used_InLast_Few_Levels", 2);
    public static readonly Preference<int> Objective20To25 = new("Level_20_to_25_Avg_Objective", 50);
    public static readonly Preference<int> Objective26To35 = new("Level_26_to_35_Avg_Objective", 50);
    public static readonly Preference<int> Objective36To50 = new("Level_36_to_50_Avg_Objective", 50);
    public static readonly Preference<int> BossHealthUpTo30 = new("Boss_Avg_Remaining_Health_LevelUpto_30", 20);
    public static readonly Preference<int> BossHealthAbove30 = new("Boss_Avg_Remaining_Health_Level_Above_30", 30);
}
