using System.Security.Cryptography;
using System.Text;

namespace Marrowbloom.ContentBuilder;

/// <summary>
/// Brings the pack up to date: runs the steps whose sources or code changed, each into a folder of its own, and swaps
/// in what they wrote only when it is whole. One build at a time works on a pack.
/// </summary>
internal sealed class PackBuild(string source, string target, IReadOnlyList<IContentStep> steps)
{
    private readonly string _stamps = Path.Combine(target, ".steps");
    private readonly string _fresh = Path.Combine(target, ".fresh");

    /// <summary>Runs the steps that need it and returns the faults found, ready to print.</summary>
    public IReadOnlyList<string> Run()
    {
        Directory.CreateDirectory(_stamps);
        using var turn = WaitForTurn();
        if (Directory.Exists(_fresh))
            Directory.Delete(_fresh, true);

        var work = steps.AsParallel().AsOrdered().WithDegreeOfParallelism(Math.Max(1, steps.Count))
            .Select(BuildIfChanged).ToList();
        var collisions = Collisions(work);
        if (collisions.Count == 0)
        {
            RemoveForgottenSteps();
            var whole = work.Where(done => done.IsNew && done.Report.ErrorCount == 0).ToList();
            // first all that is old goes: a file may have come from another step last time, and that one may be done
            var kept = work.Where(done => !done.IsNew).SelectMany(done => done.Files).ToHashSet();
            whole.ForEach(done => MakeWay(done.Step, done.Files, kept));
            whole.ForEach(SwapIn);
        }

        if (Directory.Exists(_fresh))
            Directory.Delete(_fresh, true);
        return [.. work.SelectMany(done => done.Report.Errors), .. collisions];
    }

    private sealed record Work(string Step, string Key, bool IsNew, IReadOnlyList<string> Files, ContentReport Report);

    private Work BuildIfChanged(IContentStep step)
    {
        var report = new ContentReport();
        var code = CodeKey(step);
        var key = StepCache.Hash(code + SourceKey(step));
        if (ReadStamp(step.Name) is { } stamp && stamp.Key == key
            && stamp.Files.All(file => File.Exists(Path.Combine(target, file))))
            return new(step.Name, key, false, stamp.Files, report);

        var folder = Path.Combine(_fresh, step.Name);
        Directory.CreateDirectory(folder);
        try
        {
            step.Cache?.Open(Path.Combine(target, ".cache", step.Name), code);
            step.Build(source, folder, report);
            if (report.ErrorCount == 0)
                step.Cache?.Sweep();
        }
        catch (Exception fault)
        {
            // work on several threads breaks off on each of them, mostly for one reason
            var reasons = fault is AggregateException several
                ? string.Join("; ", several.Flatten().InnerExceptions.Select(inner => inner.Message).Distinct())
                : fault.Message;
            report.Error(source, 0, $"the step '{step.Name}' broke off: {reasons}");
            Console.Error.WriteLine(fault);
        }

        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal).ToList();
        return new(step.Name, key, true, files, report);
    }

    // The game looks files up without extension and without regard to case: what is the same then hides one another.
    private List<string> Collisions(List<Work> work)
    {
        var report = new ContentReport();
        var made = work.SelectMany(done => done.Files.Select(file => (file, done.Step)))
            .GroupBy(made => Path.ChangeExtension(made.file, null), StringComparer.OrdinalIgnoreCase);
        foreach (var same in made.Where(same => same.Count() > 1))
            report.Error(source, 0, $"written twice: {string.Join(", ", same.Select(m => $"{m.file} (by {m.Step})"))}");
        return [.. report.Errors];
    }

    private void SwapIn(Work done)
    {
        foreach (var file in done.Files)
        {
            var place = Path.Combine(target, file);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Move(Path.Combine(_fresh, done.Step, file), place, true);
        }

        WriteStamp(done.Step, done.Key, done.Files);
    }

    // Until the new files are in their places, the stamp has no key and names the old ones, too: after a build that was
    // cut off the step starts anew, and knows all that it may have left behind.
    private void MakeWay(string step, IReadOnlyList<string> files, HashSet<string> kept)
    {
        var old = ReadStamp(step)?.Files ?? [];
        WriteStamp(step, "", old.Union(files));
        var gone = old.Except(files).Except(kept).Select(file => Path.Combine(target, file));
        foreach (var file in gone.Where(File.Exists))
            File.Delete(file);
    }

    private void RemoveForgottenSteps()
    {
        foreach (var stamp in Directory.GetFiles(_stamps).Select(file => Path.GetFileName(file)))
        {
            if (steps.Any(step => step.Name == stamp))
                continue;
            MakeWay(stamp, [], []);
            File.Delete(Path.Combine(_stamps, stamp));
        }
    }

    private void WriteStamp(string step, string key, IEnumerable<string> files) =>
        File.WriteAllLines(Path.Combine(_stamps, step), [key, .. files]);

    private (string Key, IReadOnlyList<string> Files)? ReadStamp(string step)
    {
        var file = Path.Combine(_stamps, step);
        return File.Exists(file) && File.ReadAllLines(file) is [var key, .. var files] ? (key, files) : null;
    }

    private string SourceKey(IContentStep step)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var path in step.Sources.Select(path => Path.Combine(source, path)))
        {
            var files = Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories) : [path];
            foreach (var file in files.Where(File.Exists).Order(StringComparer.Ordinal))
            {
                hash.AppendData(Encoding.UTF8.GetBytes($"{Path.GetRelativePath(source, file)}\n"));
                hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
            }
        }

        return Convert.ToHexString(hash.GetHashAndReset());
    }

    // What else a step's outcome depends on: the code that it runs, and the libraries.
    private static string CodeKey(IContentStep step)
    {
        var versions = Path.ChangeExtension(typeof(PackBuild).Assembly.Location, ".deps.json");
        return StepCache.Hash(File.ReadAllText(versions) + new ReachedCode(step.GetType()).Mark);
    }

    private FileStream WaitForTurn()
    {
        while (true)
        {
            try
            {
                return new(Path.Combine(target, ".lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }
}
