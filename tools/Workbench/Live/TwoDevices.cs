using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Live.Books;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live;

/// <summary>One player's month on two devices that share a cloud: by turns, and at the same time.</summary>
internal sealed class TwoDevices : IDisposable
{
    private readonly string _cloud = Computer.NewFolder();
    private readonly SharedPurse _purse;
    private readonly RandomStream _chance;
    private readonly Turns _turns;
    private readonly Persona _persona;
    private readonly DateTime _first;
    private readonly Life[] _lives;
    private readonly string?[] _broken = new string?[2];

    public TwoDevices(Month month, Persona persona, DateTime first)
    {
        // without a cloud there is nothing to share, and who gives their place to somebody else leaves their goods
        _persona = persona.WithCloud with { Names = [persona.Names[0]] };
        (_first, _purse) = (first, new(month.HasFaults));
        _chance = new RandomStream((ulong)month.Seed);
        _turns = new Turns(first, _chance);
        _lives = [.. Enumerable.Range(0, 2).Select(device =>
        {
            var seed = 2 * month.Seed + device;
            Action<string>? reader = month.Reader is { } read ? line => read($"{"AB"[device]} {line}") : null;
            var computer = new Computer(_persona, seed, first, _cloud);
            computer.Started += () => month.Meddle?.Invoke(computer.Host);
            return new Life(computer, _persona, seed, month.HasFaults, reader, _purse, device);
        })];
    }

    public MonthReport Play(Month month, IEnumerable<(DateTime Time, double Minutes)>[] visits)
    {
        Thread[] threads = [.. visits.Select((own, device) => new Thread(() => Live(device, own)))];
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        if (!_turns.IsOver)
            _broken[0] = Find(Compare);
        return new(
            month.Seed,
            $"{_persona} on two devices",
            _lives.Max(life => life.Progress.Level),
            new SortedDictionary<string, int>(
                _lives.SelectMany(life => life.Diary.Counts).GroupBy(count => count.Key, count => count.Value)
                    .ToDictionary(group => group.Key, group => group.Sum()),
                StringComparer.Ordinal),
            [.. _lives.SelectMany(life => life.Windows.Seen).Distinct()],
            [.. _broken.OfType<string>()],
            string.Concat(_lives.Select(life => $"{life.Diary.Hash:x16}")),
            Seconds: 0)
        { AllWindows = _lives[0].Windows.All };
    }

    public void Dispose()
    {
        foreach (var life in _lives)
            life.Dispose();
        Directory.Delete(_cloud, recursive: true);
    }

    private void Live(int device, IEnumerable<(DateTime Time, double Minutes)> visits)
    {
        var life = _lives[device];
        var hasEnded = false;
        _broken[device] = Find(() =>
        {
            _turns.Reach(device, _first);
            // both were played by themselves, and either may be further or richer
            life.Computer.Install(_persona.Level + _chance.Next(4), coins: _chance.Next(40));
            _purse.Join(device, life.Computer.Connect(_persona.Names[0]));
            life.Computer.Reached = time => _turns.Reach(device, time);
            foreach (var (time, minutes) in visits)
                life.Visit(time, minutes);
            life.Settle();
            life.Computer.Reached = null;
            life.Computer.Quit();
            hasEnded = true;
        });
        if (_broken[device] is { } what)
            _broken[device] = $"{"AB"[device]}: {what} ({life.Diary.Time})";
        _turns.Leave(device, isOver: !hasEnded);
    }

    // the first to look in may lack what the second has still to send
    private void Compare()
    {
        var held = new Purse[2];
        for (var look = 0; look < 4; look++)
        {
            if (_lives[look % 2].LookIn() is not { } purse)
                return;
            held[look % 2] = SharedPurse.Of(purse);
        }

        if (_lives.SelectMany(life => life.OwedHereOrThere).FirstOrDefault(due => !_purse.IsGiven(due)) is { } lost)
            throw new BrokenRule("books", $"{lost} never came to either device");
        if (held[0] != held[1])
            throw new BrokenRule("books", $"the devices ended with {held[0]} and {held[1]}");
        if (!SharedPurse.IsSum(held[0], _lives[0].Own, _lives[1].Own))
            throw new BrokenRule("books", $"the devices ended with {held[0]}, which is not what both have put in");
    }

    private static string? Find(Action live)
    {
        try
        {
            live();
            return null;
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        catch (Exception error)
        {
            return error is BrokenRule ? error.Message : $"exception: {error}";
        }
    }
}
