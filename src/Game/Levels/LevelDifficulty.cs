namespace Marrowbloom.Game.Levels;

/// <summary>How hard a form of a level is. Records keep these names.</summary>
public enum LevelDifficulty
{
    Easy = 1,
    EasyMedium = 2,
    Medium = 3,
    MediumPlus = 4,
    Hard = 5,

    /// <summary>The gentlest form, for who lost often.</summary>
    Special = 6,
    NotDefined = 7,
}
