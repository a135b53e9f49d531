using Marrowbloom.Board.Documents;
using Marrowbloom.Board.Players;
using Marrowbloom.Board.Sketches.Books;

namespace Marrowbloom.Workbench.Judging;

/// <summary>
/// Plays levels from their sources and writes their moves, forms and stars back there: the drawn ones, and those of the
/// books that somebody has changed by hand.
/// </summary>
internal sealed class TuneVerb : IVerb
{
    // points between the two players, with room for chance
    private const int WishedLead = 23;

    private static readonly Lock Books = new();

    public string Name => "tune";

    public string Usage => "--level 34,47 | --levels 31-60 [--keep-moves] [--cores 8]";

    public bool Run(Arguments arguments)
    {
        var shelf = Sources.Levels();
        var (first, last) = arguments.Pair("levels", '-', otherwise: (1, 0));
        var files = Enumerable.Range(first, last - first + 1).Select(shelf.DrawnFile).Where(File.Exists);
        var sources = files.Select(OfFile)
            .Concat(arguments.Wholes("level").Select(number => Find(shelf, number))).ToList();
        if (sources.Count == 0)
            throw new UsageException("no drawn level has such a number");

        Console.WriteLine(Verdict.Heading);
        var isWell = true;
        foreach (var (line, faults) in sources.AsParallel().AsOrdered()
            .WithDegreeOfParallelism(arguments.Whole("cores", Environment.ProcessorCount))
            .Select(source => Tune(source, arguments.Has("keep-moves"))))
        {
            Console.WriteLine(line);
            faults.ForEach(fault => Console.WriteLine($"       {fault}"));
            isWell &= faults.Count == 0;
        }
        return isWell;
    }

    private sealed record Source(DrawnLevel Level, Action<DrawnLevel> Save);

    private static Source OfFile(string file) =>
        new(LevelShelf.ReadDrawn(file), level => File.WriteAllText(file, level.Text));

    private static Source Find(LevelShelf shelf, int number)
    {
        if (shelf.DrawnFile(number) is var file && File.Exists(file))
            return OfFile(file);
        var book = shelf.GrownBook(LevelAims.SectionOf(number));
        var level = Sources.Read(book).Find(level => level.Number == number)
            ?? throw new UsageException($"there is no level {number}");
        return new(level, tuned =>
        {
            lock (Books) Sources.Write(book, tuned);
        });
    }

    private static (string Line, List<string> Faults) Tune(Source source, bool keepsMoves)
    {
        try
        {
            var drawn = source.Level;
            var aim = LevelAims.OfMap(drawn.Number);
            var level = Tuning.AfterLesson(aim, drawn.Read());
            if (!keepsMoves)
                level = level with { Moves = Math.Clamp(Needed(aim, level), Tuning.FewestMoves, Tuning.MostMoves) };
            var verdict = Verdict.Of(aim, level, aim.Games);
            drawn = Tuning.Finish(drawn, verdict);
            source.Save(drawn);
            List<string> faults = [.. LevelCheck.Faults(drawn.Read()), .. verdict.Faults()];
            if (!aim.IsEarly)
            {
                var gentle = drawn.Read(drawn.Forms.First(form => form.Name == LevelForm.Gentlest));
                faults.AddRange(GentleForm.Faults(aim, level, gentle, firstSeed: 1, slack: 0));
            }
            if (aim.Number > 5 && verdict.Careful.UsualMoves < 0.45 * level.Moves)
                faults.Add($"it is over in {verdict.Careful.UsualMoves} taps: ask for more");
            return ((verdict with { Level = drawn.Read() }).Line, faults);
        }
        catch (LevelRefusedException refused)
        {
            return ($"level {source.Level.Number}", [$"line {refused.Line}: {refused.Message}"]);
        }
    }

    // where the careful player may win every game, there are as many moves as the casual one needs to keep up
    private static int Needed(Aim aim, LevelDocument level)
    {
        var careful = Tuning.Unlimited(aim, level, aim.Games);
        var moves = Tuning.MovesFor(aim, careful);
        if (aim.Most < 100)
            return moves;
        var casual = Trial.Of<CasualPlayer>(
            level with { Moves = Tuning.MostMoves }, aim.Number, aim.Games, Tuning.FirstSeed);
        while (moves < Tuning.MostMoves && careful.WinsWithin(moves) - casual.WinsWithin(moves) > WishedLead)
            moves++;
        return moves;
    }
}
