using static Marrowbloom.Game.Levels.LevelDifficulty;

namespace Marrowbloom.Game.Levels;

/// <summary>Leads from a level's difficulty to the one for a kind of player. Play uses only the first.</summary>
public sealed class DifficultyShift
{
    // what becomes of Easy, EasyMedium, Medium, MediumPlus and Hard
    public static readonly DifficultyShift GetHigherDifficulty = new(EasyMedium, Medium, MediumPlus, Hard, Hard);
    public static readonly DifficultyShift GetAlternateLeveltype = new(null, Special, EasyMedium, Medium, MediumPlus);
    public static readonly DifficultyShift GetPoorUserLeveltype = new(null, EasyMedium, Medium, MediumPlus, MediumPlus);
    public static readonly DifficultyShift GetAverageUserLeveltype = new(null, Medium, Medium, MediumPlus, Hard);
    public static readonly DifficultyShift GetGoodUserLeveltype = new(null, Medium, MediumPlus, Hard, Hard);
    public static readonly DifficultyShift GetExpertUserLeveltype = GetGoodUserLeveltype;

    private readonly LevelDifficulty?[] _row;

    private DifficultyShift(params LevelDifficulty?[] row) => _row = row;

    /// <summary>
    /// The new difficulty, and whether its form alone is looked for. One that eases tries easier ones too.
    /// </summary>
    public (LevelDifficulty Difficulty, bool OnlyThisForm) Of(LevelDifficulty difficulty) =>
        _row.ElementAtOrDefault(difficulty - Easy) is { } shifted
            ? (shifted, shifted >= difficulty && shifted != Special)
            : (difficulty, false);
}
