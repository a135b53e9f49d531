using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Levels;

/// <summary>How hard each level is meant to be, from the list that comes with the levels.</summary>
public sealed class LevelDifficultiesGetter : Singleton<LevelDifficultiesGetter>
{
    private readonly List<LevelDifficultiesData> _rows = [];

    /// <summary>The levels marked hard, in ascending order; downloaded episodes add theirs.</summary>
    public List<int> HardLevelDataFromList { get; } = [];

    /// <summary>Whether the level's windows and its display wear violet.</summary>
    public static bool IsHard(int level) =>
        LevelPlan.Running?.IsHard(level) ?? Instance.HardLevelDataFromList.Contains(level);

    /// <summary>What the player's sequence says of the level, else the list.</summary>
    public LevelDifficulty GetLevelDifficulty(int level) =>
        LevelVariant.Named(UserProfile.LevelSequenceDetails?.DifficultyOf(level))
        ?? _rows.Find(row => row.Levels.Contains(level))?.LevelDifficulty
        ?? LevelDifficulty.MediumPlus;

    /// <summary>The levels of a section that its tables call harder than medium, in ascending order.</summary>
    public List<(int Level, LevelDifficulty Difficulty)> GetEpisodeDifficulty(int episodeNumber)
    {
        var downloaded = LevelPlan.IsInRuntimeEpisode ? LevelPlan.Instance.RuntimeEpisode(episodeNumber) : null;
        return
        [
            .. from row in _rows.Concat(downloaded?.LevelDifficultiesData ?? [])
               where row.LevelDifficulty is LevelDifficulty.MediumPlus or LevelDifficulty.Hard
               from level in row.Levels
               where Episodes.SectionOf(level) == episodeNumber
               orderby level
               select (level, row.LevelDifficulty),
        ];
    }

    protected override void OnWake()
    {
        foreach (var (name, levels) in PackagedTable.Rows("LevelDifficulties"))
        {
            if (LevelVariant.Named(name) is { } difficulty)
                _rows.Add(new(levels, difficulty));
        }

        if (Constants.WithCreator)
            return;
        HardLevelDataFromList.AddRange(
            _rows.Where(row => row.LevelDifficulty == LevelDifficulty.Hard).SelectMany(row => row.Levels).Order());
    }
}
