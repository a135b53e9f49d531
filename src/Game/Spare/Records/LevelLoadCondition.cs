namespace Marrowbloom.Game.Spare.Records;

/// <summary>The conditions under which a level may be loaded in another form. Rows are keyed by these names.</summary>
public enum LevelLoadCondition
{
    Paying_Level_LQ_50 = 1,
    Level_23 = 2,
    Non_Paying_Level_GT_50 = 3,
    Non_Paying_Level_Retry_GQ_70 = 4,
}
