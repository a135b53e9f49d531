using Marrowbloom.Game.Levels;

namespace Marrowbloom.Game.Spare.Rules;

/// <summary>Picks hard levels, well apart, for a section that has none. Play goes by the packaged list alone.</summary>
public static class SetHardLevelData
{
    private const int FirstCountedFrom = 40;
    private const int LeastGap = 4;

    public static void GetHardLevelData(int episode)
    {
        var hard = LevelDifficultiesGetter.Instance.HardLevelDataFromList;
        var before = hard.Count;
        if (!hard.Exists(level => Episodes.SectionOf(level) == episode))
        {
            var last = hard.LastOrDefault(FirstCountedFrom);
            var after = last > Episodes.Levels * (episode - 1) + 1 ? FirstCountedFrom : last;
            hard.AddRange(Pick(episode, after, LevelDifficultiesGetter.Instance.GetEpisodeDifficulty(episode)));
        }

        hard.Sort();
        if (hard.Count > before)
            LevelPreferences.GetHardLevelList.Value = string.Join(';', hard);
    }

    private static IEnumerable<int> Pick(
        int episode, int last, List<(int Level, LevelDifficulty Difficulty)> candidates)
    {
        var gap = episode <= 2 ? 10 : 7;
        foreach (var (index, (level, difficulty)) in candidates.Index())
        {
            var isHard = difficulty == LevelDifficulty.Hard;
            if (episode == 1 ? !isHard : level - last < LeastGap)
                continue;

            // of the next two, one that is hard by itself is the better choice
            last = isHard ? level : candidates.Skip(index + 1).Take(2)
                .Where(next => next.Level - last < gap && next.Difficulty == LevelDifficulty.Hard)
                .Select(next => next.Level).FirstOrDefault(level);
            yield return last;
        }
    }
}
