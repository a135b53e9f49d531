using System.Collections.Concurrent;

namespace Marrowbloom.Workbench.Live;

/// <summary>
/// Plays months of the whole game, a line of JSON each, and then names the windows that none has opened.
/// </summary>
internal sealed class LiveVerb : IVerb
{
    // the first month of so many is played twice
    private const int TwiceEvery = 10;

    public string Name => "live";

    public string Usage =>
        "[--days 28] [--seed 7] [--count 20] [--devices 2] [--players 3] [--faults] [--cores 3] [--diary]";

    public bool Run(Arguments arguments)
    {
        var (first, count) = (arguments.Whole("seed", 1), arguments.Whole("count", 1));
        var (days, cores) = (arguments.Whole("days", 28), arguments.Whole("cores", Environment.ProcessorCount));
        var devices = arguments.Whole("devices", 1);
        if (devices is not (1 or 2))
            throw new UsageException("--devices is 1 or 2");
        int? players = arguments.Has("players") ? arguments.Whole("players", 1) : null;
        if (players is < 1 or > 3)
            throw new UsageException("--players is 1 to 3");
        if (count < 1 || days < 1 || cores < 1)
            throw new UsageException("--days, --count and --cores begin at 1");
        Action<string>? diary = arguments.Has("diary") ? Console.Error.WriteLine : null;

        var reports = new MonthReport[count];
        var months = Partitioner.Create(Enumerable.Range(0, count), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(months, new() { MaxDegreeOfParallelism = cores }, index =>
        {
            var month = new Month(first + index, days, arguments.Has("faults"))
            {
                Devices = devices,
                Players = players,
                Reader = diary,
            };
            reports[index] = index % TwiceEvery == 0 ? month.PlayTwice() : month.Play();
            Console.WriteLine(reports[index].ToJson());
        });

        var broken = reports.Count(month => month.Broken.Count > 0);
        if (count > 1)
        {
            var seen = reports.SelectMany(month => month.Windows);
            var unseen = reports.SelectMany(month => month.AllWindows).Except(seen);
            Console.Error.WriteLine($"{broken} of {count} months broke a rule.");
            Console.Error.WriteLine($"Never opened: {string.Join(", ", unseen.Order(StringComparer.Ordinal))}");
        }
        return broken == 0;
    }
}
