using System.Globalization;
using Marrowbloom.Game.App;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.Profile;

namespace Marrowbloom.Game.Levels;

/// <summary>How hard each level is meant to be, from the list that comes with the levels.</summary>
public sealed class LevelDifficultiesGetter : Singleton<LevelDifficultiesGetter>
{
    private readonly Dictionary<int, LevelDifficulty> _levels = [];

    /// <summary>The levels marked hard, in ascending order; downloaded episodes add theirs.</summary>
    public List<int> HardLevelDataFromList { get; } = [];

    /// <summary>Whether the level's windows and its display wear violet.</summary>
    public static bool IsHard(int level) =>
        LevelPlan.Running?.IsHard(level) ?? Instance.HardLevelDataFromList.Contains(level);

    /// <summary>What the player's sequence says of the level, else the list.</summary>
    public LevelDifficulty GetLevelDifficulty(int level) =>
        Enum.TryParse<LevelDifficulty>(UserProfile.LevelSequenceDetails?.DifficultyOf(level), out var own)
            ? own
            : _levels.GetValueOrDefault(level, LevelDifficulty.MediumPlus);

    /// <summary>The levels of a section that the list calls harder than medium, in ascending order.</summary>
    public List<(int Level, LevelDifficulty Difficulty)> GetEpisodeDifficulty(int episodeNumber) =>
    [
        .. from row in _levels
           where Episodes.SectionOf(row.Key) == episodeNumber
           where row.Value is LevelDifficulty.MediumPlus or LevelDifficulty.Hard
           orderby row.Key
           select (row.Key, row.Value),
    ];

    protected override void OnWake()
    {
        foreach (var line in (Host.Assets.Text("Xmls/Levels/LevelDifficulties") ?? "").Split('\n'))
            if (line.Split(' ') is [var name, var levels] && Enum.TryParse<LevelDifficulty>(name, out var difficulty))
                foreach (var level in levels.Split(','))
                    _levels.TryAdd(int.Parse(level, CultureInfo.InvariantCulture), difficulty);
        if (Constants.WithCreator)
            return;
        HardLevelDataFromList.AddRange(
            _levels.Where(row => row.Value == LevelDifficulty.Hard).Select(row => row.Key).Order());
    }
}
