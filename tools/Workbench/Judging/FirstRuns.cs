namespace Marrowbloom.Workbench.Judging;

/// <summary>Whoever meets an event for the first time plays the same run: the gentlest of its kind.</summary>
internal static class FirstRuns
{
    /// <param name="levels">The folder of each event level, and how many of a hundred casual games win it.</param>
    public static IEnumerable<string> Faults(IEnumerable<(string Folder, double Wins)> levels)
    {
        var runs = levels.GroupBy(level => level.Folder)
            .Select(run => (
                Folder: run.Key, Kind: run.Key.Split('_')[0],
                Chance: run.Aggregate(100.0, (chance, level) => chance * level.Wins / 100)))
            .ToList();
        return
            from first in runs
            where LevelAims.IsFirstRun(first.Folder)
            let gentlest = runs.Where(run => run.Kind == first.Kind).MaxBy(run => run.Chance)
            where gentlest.Chance > first.Chance
            select $"{first.Folder} comes first and is won in a row by {first.Chance:0.0} % of casual players, "
                + $"{gentlest.Folder} by {gentlest.Chance:0.0} %";
    }
}
