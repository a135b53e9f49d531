using System.Globalization;
using Marrowbloom.Game.App;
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

    protected override void OnWake()
    {
        foreach (var line in (Host.Assets.Text("Xmls/Levels/LevelDifficulties") ?? "").Split('\n'))
            if (line.Split(' ') is [var name, var levels] && Enum.TryParse<LevelDifficulty>(name, out var difficulty))
                foreach (var level in levels.Split(','))
                    _levels.TryAdd(int.Parse(level, CultureInfo.InvariantCulture), difficulty);
        HardLevelDataFromList.AddRange(_levels.Where(row => row.Value == LevelDifficulty.Hard).Select(row => row.Key).Order());
    }
}
