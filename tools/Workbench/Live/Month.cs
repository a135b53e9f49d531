using System.Diagnostics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live;

/// <summary>
/// A player's days with the game: a few visits each, between which it is closed or minimised. All follows from the
/// seed, and it ends at the first rule that breaks.
/// </summary>
internal sealed record Month(int Seed, int Days, bool HasFaults)
{
    private static readonly DateTime FirstDay = new(2026, 6, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>None: the seed says who plays.</summary>
    public Persona? Persona { get; init; }

    /// <summary>On how many devices the player plays: 1 or 2.</summary>
    public int Devices { get; init; } = 1;

    /// <summary>How many take turns at the computer: 1 to 3. None: the seed says it.</summary>
    public int? Players { get; init; }

    /// <summary>Hears every line of the diary.</summary>
    public Action<string>? Reader { get; init; }

    /// <summary>Is shown each game as it starts: tests break it here.</summary>
    public Action<GameHost>? Meddle { get; init; }

    public MonthReport PlayTwice()
    {
        var report = Play();
        return report.Broken.Count > 0 || (this with { Reader = null }).Play().Hash == report.Hash
            ? report
            : report with { Broken = ["seed: played again, it was another month"] };
    }

    public MonthReport Play()
    {
        var began = Stopwatch.GetTimestamp();
        var chance = new RandomStream((ulong)Seed);
        var persona = Persona ?? Persona.Draw(chance);
        if (Players is { } players)
            persona = persona.WithCloud with { Names = [.. Persona.Household.Take(players)] };
        // half a year of first days: every day of the events' calendar, and the turn of the year
        var first = FirstDay.AddDays(chance.Next(220));
        if (Devices == 2)
            return PlayOnTwo(persona, first, chance) with { Seconds = SecondsSince(began) };

        using var life = new Life(new(persona, Seed, first), persona, Seed, HasFaults, Reader);
        life.Computer.Started += () => Meddle?.Invoke(life.Computer.Host);

        string[] broken = [];
        try
        {
            if (persona.Level > 1)
                life.Computer.Install(persona.Level);
            foreach (var time in Visits(chance, first))
                life.Visit(time, minutes: chance.Next(0.5f, 5f));
            life.Settle();
        }
        catch (Exception error)
        {
            var what = error is BrokenRule ? error.Message : $"exception: {error}";
            broken = [$"{what} ({life.Diary.Time})"];
        }

        return new(
            Seed,
            persona.ToString(),
            life.Progress.Level,
            life.Diary.Counts,
            life.Windows.Seen,
            broken,
            $"{life.Diary.Hash:x16}",
            SecondsSince(began))
        { AllWindows = life.Windows.All };
    }

    private static double SecondsSince(long began) => Math.Round(Stopwatch.GetElapsedTime(began).TotalSeconds, 1);

    // every other time both devices are taken up at once
    private MonthReport PlayOnTwo(Persona persona, DateTime first, RandomStream chance)
    {
        var own = Visits(chance, first).Select(time => (Time: time, Minutes: (double)chance.Next(0.5f, 4f))).ToList();
        var other = own.ConvertAll(visit =>
            (visit.Time.AddHours(chance.Next(2) * chance.Next(0.1f, 9f)), (double)chance.Next(0.5f, 4f)));
        using var devices = new TwoDevices(this, persona, first);
        return devices.Play(this, [own, other]);
    }

    private IEnumerable<DateTime> Visits(RandomStream chance, DateTime first)
    {
        for (var day = 0; day < Days; day++)
        {
            var hours = Enumerable.Range(0, chance.Next(1, 3)).Select(_ => 24 * chance.NextDouble()).Order().ToList();
            foreach (var hour in hours)
                yield return first.AddDays(day).AddSeconds(Math.Round(hour * 3600));
            // now and then a holiday
            day += chance.Next(100) < 4 ? chance.Next(1, 9) : 0;
        }
    }
}
