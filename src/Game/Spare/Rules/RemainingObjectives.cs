using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Levels.Averages;
using Marrowbloom.Game.Profile.Progress;

namespace Marrowbloom.Game.Spare.Rules;

/// <summary>Sums up what was left of a level's goals at its lost tries.</summary>
public static class RemainingObjectives
{
    /// <summary>Adds a try to those of its difficulty, as in "M-3_5,1_2;H-2". The text without any is "0".</summary>
    public static string SetRemainingObjectives(string oldString, string newString, LevelDifficulty difficulty)
    {
        var code = LevelVariant.CodeOf(difficulty.ToString());
        List<string> entries = oldString == "0" ? [] : [.. oldString.Split(';')];
        var own = entries.FindIndex(entry => entry.Split('-')[0] == code);
        if (own < 0)
            entries.Add($"{code}-{newString}");
        else
            entries[own] += $",{newString}";
        return string.Join(';', entries);
    }

    /// <summary>What was left on average, rounded down. What is no number counts as 0.</summary>
    public static string AverageOfRemainingObjectives(LevelData data, ObjectiveMode mode)
    {
        if (data.TotalLevelRetry < 2)
            return data.RemainingObjectives;
        var tries = data.RemainingObjectives.Split(';');
        return mode switch
        {
            ObjectiveMode.Regular => string.Join('_', tries[0].Split('_').Select((_, goal) =>
                Average(tries.Select(one => one.Split('_').ElementAtOrDefault(goal) ?? "")))),
            ObjectiveMode.Boss1 or ObjectiveMode.Boss2 or ObjectiveMode.Boss3 =>
                Average(tries.Select(one => one.Replace("%", "", StringComparison.Ordinal).Trim())),
            ObjectiveMode.Stone or ObjectiveMode.Jelly or ObjectiveMode.Bird or ObjectiveMode.GummyRabbit
                or ObjectiveMode.Rabbit => Average(tries),
            _ => "",
        };

        string Average(IEnumerable<string> numbers) =>
            StoredText.Of((int)(numbers.Sum(number => (long)StoredText.Whole(number)) / data.TotalLevelRetry));
    }
}
