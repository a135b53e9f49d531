/*
 * Loads the packaged level documents, then gathers four kinds of faults into one list: those met
 * while loading, those of the road as a whole, wrong marks of hard levels, and those found by
 * play. The arguments decide how play is done: Judge measures the levels they pick against their
 * aims, and PlayToEnd gives every document a short trial when none is picked. Both run in
 * parallel, and the caller gets a finished list.
 */
using System.Collections.Concurrent;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Game.Levels;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Check;

/// <summary>
/// Reads every packaged level document. Those that --level, --levels or --events name are judged on all cores, with a
/// line for each; without any, every document is played twice to see that it comes to its end.
/// </summary>
internal static class Levels
{
    private const int GamesToEnd = 2;

    // other games than the usual ones, and the forms, which no judgement has picked, miss by chance, but not by much
    private const int NearMiss = 7;
    private const int FarMiss = 12;

    // by so many times the games is judged again what has missed by more
    private const int SecondLook = 4;

    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        var faults = new ConcurrentQueue<string>();
        var levels = PackagedLevel.All(assets, faults.Enqueue);

        // Without --levels the pair is 0 to 0, which takes in no level counted from 1, so --level
        // can pick alone. The form has to match as well: --variant by itself picks nothing, and
        // PlayToEnd runs.
        var (first, last) = arguments.Pair("levels", '-', otherwise: (0, 0));
        var named = arguments.Wholes("level");
        var form = arguments.Text("variant") ?? "";
        var judged = levels.FindAll(level => level.Form == form && (level.Aim.Event.Length == 0
            ? (level.Aim.Number >= first && level.Aim.Number <= last) || named.Contains(level.Aim.Number)
            : arguments.Has("events")));
        var road = levels.Where(level => level.IsOfRoad).ToDictionary(level => level.Aim.Number, level => level.Level);
        IEnumerable<string> inPlay =
            judged.Count > 0 ? Judge(judged, levels, arguments) : levels.AsParallel().SelectMany(PlayToEnd);
        return [.. faults, .. RoadCheck.Faults(road), .. Marks(assets), .. inPlay];
    }

    private static IEnumerable<string> Marks(AssetStore assets)
    {
        var marked = PackagedTable.Rows(assets, "LevelDifficulties").Where(row => row.Name == "Hard")
            .SelectMany(row => row.Levels).ToHashSet();
        // The table and the aims are compared both ways, and the message tells what the table
        // says: a level it marks against its aim "is marked hard", one it leaves out "is not
        // marked hard".
        return from number in Enumerable.Range(1, LevelAims.Sections * LevelAims.SectionLevels)
               where marked.Contains(number) != LevelAims.OfMap(number).IsMarkedHard
               select $"level {number} is {(marked.Contains(number) ? "" : "not ")}marked hard";
    }

    private static IEnumerable<string> PlayToEnd(PackagedLevel entry)
    {
        var name = $"{entry.Aim.Name} {entry.Form}".TrimEnd();
        try
        {
            var trial = Trial.Of<CarefulPlayer>(entry.Level, entry.Aim.Number, GamesToEnd, firstSeed: 1);
            // A document gives one fault at most, a failed shuffle before a game without an
            // outcome. An InvalidOperationException becomes a fault too, so that the other
            // documents are still played.
            return trial.HasFailedShuffle ? [$"{name}: a shuffle found no move"]
                : trial.Games.Any(game => game.Report.Outcome is null) ? [$"{name}: the player finds no tap"] : [];
        }
        catch (InvalidOperationException hang)
        {
            return [$"{name}: {hang.Message}"];
        }
    }

    private static List<string> Judge(
        List<PackagedLevel> levels, IEnumerable<PackagedLevel> all, Arguments arguments)
    {
        var gentle = all.Where(level => level.Form == LevelForm.Gentlest && level.Aim.Event.Length == 0)
            .ToDictionary(level => level.Aim.Number, level => level.Level);
        var firstSeed = 1 + 1000 * (arguments.Whole("seed", 1) - 1);
        var (faults, misses) = (new List<string>(), new List<double>());
        var ofEvents = new List<(string Folder, double Wins)>();
        // The usual seeds and plain forms must meet their aims exactly. Another --seed or any
        // --variant gets 12 points of slack and, with it, the second look below.
        var slack = firstSeed == 1 && !arguments.Has("variant") ? 0 : FarMiss;
        Console.WriteLine(Verdict.Heading);
        // Levels are dealt out as cores come free, yet verdicts arrive in list order, each as soon
        // as its turn allows. The query runs only while the loop below draws from it, and that
        // loop alone fills the lists, so they need no lock.
        var verdicts = Partitioner.Create(levels, loadBalance: true).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(entry =>
            {
                var first = JudgeOne(entry);
                // of thousands of levels a few miss far by chance: more games tell
                return slack == 0 || first.Faults.Count == 0 ? first : JudgeOne(entry, isAgain: true);
            });
        foreach (var (verdict, found) in verdicts)
        {
            misses.Add(verdict.Miss);
            if (verdict.Aim.Event.Length > 0)
                ofEvents.Add((verdict.Aim.Event, verdict.Casual.Wins));
            Console.WriteLine(verdict.Line);
            if (misses.Count % 100 == 0)
                Console.Error.WriteLine($"{misses.Count} of {levels.Count} levels are judged");
            faults.AddRange(found.Select(fault => $"{verdict.Aim.Name}: {fault}"));
        }
        // Whole division sets the limit: of 250 levels two may lie far off and a third is a fault,
        // while below 100 levels a single one is.
        if (misses.Count(miss => miss > NearMiss) is var far && far > misses.Count / 100)
            faults.Add($"{far} levels lie more than {NearMiss} points from their share of wins");
        faults.AddRange(FirstRuns.Faults(ofEvents));
        return faults;

        (Verdict Verdict, List<string> Faults) JudgeOne(PackagedLevel entry, bool isAgain = false)
        {
            var games = arguments.Whole("games", entry.Aim.Games);
            // With --seed 2 and --games 400 the first look starts at seed 1001, the second at 1401
            // with 1600 games. The second verdict replaces the first.
            var (seed, times) = isAgain ? (firstSeed + games, SecondLook) : (firstSeed, 1);
            var verdict = Verdict.Of(AimOf(entry), entry.Level, times * games, seed);
            // The lookup throws for a missing number, so each road level past the early ones needs
            // a packaged gentlest form.
            var ofGentle = entry is { IsOfRoad: true, Aim.IsEarly: false }
                ? GentleForm.Faults(entry.Aim, entry.Level, gentle[entry.Aim.Number], seed, slack, times) : [];
            return (verdict, [.. verdict.Faults(slack), .. StarRule.Faults(verdict), .. ofGentle]);
        }
    }

    // the gentlest forms of later levels are judged beside the plain ones
    private static Aim AimOf(PackagedLevel entry) => entry.Form switch
    {
        "" => entry.Aim,
        LevelForm.Upper => entry.Aim with { Least = entry.Aim.Least - 15, Most = entry.Aim.Most - 8 },
        _ => entry.Aim with { Role = Role.Rest, Most = 100 },
    };
}
