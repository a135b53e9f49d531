using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Sketches.Books;
using Marrowbloom.Workbench.Growing.Design;
using Marrowbloom.Workbench.Growing.Planning;
using Marrowbloom.Workbench.Judging;

namespace Marrowbloom.Workbench.Growing;

/// <summary>
/// Grows the levels that nobody drew, and writes them as sketches into their books among the sources.
/// </summary>
internal sealed partial class GrowVerb : IVerb
{
    private static readonly string[] CastOfSpecialEvent = [Actor.Jelly, Actor.Colours, "coconut"];

    public string Name => "grow";

    public string Usage =>
        "--section 12 | --sections 2-83 | --level 345,678 | --events [WORD] "
        + "[--with pizza] [--plan] [--mend] [--seed 1] [--cores 8] [--why]";

    public bool Run(Arguments arguments)
    {
        var shelf = Sources.Levels();
        var designs = new Designs(shelf);
        var jobs = arguments.Has("events") ? OfEvents(shelf, designs, arguments) : OfMap(shelf, designs, arguments);
        if (arguments.Text("with") is { } name)
            jobs.RemoveAll(job => !job.Briefs[0].Actors.Contains(designs[name]));
        if (arguments.Has("plan"))
        {
            jobs.ForEach(job => Console.WriteLine($"{job.Aim.Name}: {job.Briefs[0].Likeness}"));
            return true;
        }

        var kept = jobs.Select(job => job.Book).Distinct()
            .ToDictionary(book => book, book => arguments.Has("mend") ? Sources.Read(book) : []);
        var refusals = new ConcurrentQueue<string>();
        var isWell = true;
        var books = new Lock();

        Console.WriteLine(Verdict.Heading);
        var options =
            new ParallelOptions { MaxDegreeOfParallelism = arguments.Whole("cores", Environment.ProcessorCount) };
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering), options, job =>
        {
            var seed = ((ulong)arguments.Whole("seed", 1) << 32) + (ulong)job.Place;
            HashSet<(string, string)>? met = null;
            if (job.Aim.Event.Length == 0 && LevelAims.IsMeeting(job.Aim.Number))
                lock (books) met = MetBefore(shelf, job.Aim.Number);
            HashSet<string> worn;
            lock (books)
            {
                worn = WornBeside(shelf, job);
                if (job.IsSingle)
                    job = ClearOfNeighbours(shelf, designs, job);
            }

            var grower = new Grower(designs, job.Aim, job.Known, seed) { Met = met, Worn = worn };
            var old = kept[job.Book].Find(level => level.Number == job.Aim.Number);
            var grown = (old is null ? null : grower.Retune(old, job.Briefs)) ?? grower.Grow(job.Briefs);
            grower.Refusals.ForEach(refusals.Enqueue);
            lock (books)
            {
                grower.Breakdowns.Take(2).ToList().ForEach(Console.Error.WriteLine);
                isWell &= grown is not null && grower.Breakdowns.Count == 0;
                Console.WriteLine(
                    $"{grown?.Verdict.Line ?? $"{job.Aim.Name}: no draft holds"}  ({grower.Refusals.Count} put aside)");
                if (grown is var (level, _))
                    Sources.Write(job.Book, level);
            }
        });

        if (arguments.Has("why"))
            foreach (var (why, count) in refusals.CountBy(why => Digits().Replace(why, "n"))
                .OrderByDescending(row => row.Value))
                Console.WriteLine($"{count,6}  {why}");
        return isWell;
    }

    private sealed record Job(string Book, Aim Aim, int Known, int Place, List<Brief> Briefs)
    {
        /// <summary>It is grown into a section that stays.</summary>
        public bool IsSingle { get; init; }
    }

    // the whole road is planned each time, so that a level is the same whichever others are grown with it
    private static List<Job> OfMap(LevelShelf shelf, Designs designs, Arguments arguments)
    {
        var section = arguments.Whole("section", 0);
        var (first, last) = arguments.Pair("sections", '-', otherwise: (section, section));
        var drawn = shelf.DrawnFiles.Select(LevelShelf.ReadDrawn)
            .ToDictionary(level => level.Number, level => level.Read());
        var schedule = new Schedule(designs, drawn, seed: 1);
        var named = arguments.Wholes("level");
        var jobs = new List<Job>();
        foreach (var (aim, briefs) in schedule.Road())
        {
            var number = aim.Number;
            section = LevelAims.SectionOf(number);
            if (aim.Role != Role.NewThing && !drawn.ContainsKey(number)
                && ((section >= first && section <= last) || named.Contains(number)))
            {
                jobs.Add(new(shelf.GrownBook(section), aim, number, number, briefs)
                {
                    IsSingle = named.Contains(number),
                });
            }
        }
        return jobs.Count > 0 ? jobs : throw new UsageException("there is nothing to grow there");
    }

    private static List<Job> OfEvents(LevelShelf shelf, Designs designs, Arguments arguments)
    {
        var schedule = new Schedule(designs, new Dictionary<int, LevelDocument>(), seed: 2);
        var jobs = new List<Job>();
        foreach (var (folder, levels, known) in LevelAims.Events)
        {
            foreach (var aim in Enumerable.Range(1, levels).Select(number => LevelAims.OfEvent(folder, number)))
            {
                var briefs = schedule.Next(aim, known, folder == LevelAims.SpecialEvent ? CastOfSpecialEvent : null);
                jobs.Add(new(shelf.EventBook(folder), aim, known, 10_000 + jobs.Count, briefs));
            }
        }
        return jobs.FindAll(job => job.Aim.Event.Contains(arguments.Text("events")!, StringComparison.Ordinal)
            && (!arguments.Has("level") || arguments.Wholes("level").Contains(job.Aim.Number)));
    }

    // the plan knows only who was wished for, the books tell who came
    private static HashSet<(string, string)> MetBefore(LevelShelf shelf, int number) =>
    [
        .. shelf.DrawnFiles.Select(LevelShelf.ReadDrawn).Concat(shelf.GrownBooks.SelectMany(Sources.Read))
            .Where(level => level.Number < number).SelectMany(level => RoadCheck.Pairs(level.Read())),
    ];

    // a theme's picture and the practice of a new thing keep their goals: whoever stands beside them gives way
    private static HashSet<string> WornBeside(LevelShelf shelf, Job job)
    {
        var number = job.Aim.Number;
        if (job.Aim.Event.Length > 0 || job.Aim.Role == Role.Alone || job.Briefs[0].Idea is not null)
            return [];
        var goals = Beside(shelf, number, 2).ToDictionary(level => level.Key, level => RoadCheck.GoalsOf(level.Value));
        HashSet<string> Of(int other) => goals.GetValueOrDefault(other, []);
        return [.. Of(number - 1).Intersect(Of(number - 2).Union(Of(number + 1))),
            .. Of(number + 1).Intersect(Of(number + 2))];
    }

    // Its neighbours may show what an older plan gave them. Where that is all that it was planned with, it gets a plain
    // field.
    private static Job ClearOfNeighbours(LevelShelf shelf, Designs designs, Job job)
    {
        var near = Beside(shelf, job.Aim.Number, RoadCheck.OutlineRests).Values;
        bool IsFree(Outline outline) =>
            !near.Any(level => outline.IsShapeOf(level) || outline.Mirrored.IsShapeOf(level));
        if (job.Briefs.FindAll(brief => IsFree(brief.Outline)) is [_, ..] briefs)
            return job with { Briefs = briefs };
        var families = designs.Themes.Values.SelectMany(theme => theme.Also).ToHashSet();
        var fields = Array.FindAll(designs.Outlines, outline => outline.Kind is Outline.Plain or Outline.Holes
            && !families.Contains(outline.Name) && IsFree(outline));
        var field = fields[job.Aim.Number % fields.Length];
        return job with { Briefs = job.Briefs.ConvertAll(brief => brief with { Outline = field }) };
    }

    private static Dictionary<int, LevelDocument> Beside(LevelShelf shelf, int number, int reach) =>
        shelf.DrawnFiles.Select(LevelShelf.ReadDrawn)
            .Concat(new[] { number - reach, number + reach }.Select(LevelAims.SectionOf).Distinct()
                .Where(section => section is > 1 and <= LevelAims.Sections)
                .SelectMany(section => Sources.Read(shelf.GrownBook(section))))
            .Where(level => level.Number != number && Math.Abs(level.Number - number) <= reach)
            .DistinctBy(level => level.Number) // a drawn level takes the place of a grown one
            .ToDictionary(level => level.Number, level => level.Read());

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
