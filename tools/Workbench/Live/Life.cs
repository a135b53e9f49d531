using Marrowbloom.Engine.Hosting;
using Marrowbloom.Workbench.Live.Books;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live;

/// <summary>A player at a computer, with all the rules that watch them.</summary>
internal sealed class Life : IDisposable
{
    private readonly RandomStream _chance;
    private readonly Ledger _ledger;
    private readonly Mishaps? _mishaps;
    private readonly Operator _operator;

    public Life(Persona persona, int seed, DateTime now, bool hasFaults, Action<string>? reader)
    {
        _chance = new RandomStream(~(ulong)seed);
        Computer = new Computer(persona, seed, now);
        Diary = new Diary(() => Computer.Now, reader);
        var hand = new Hand(Computer, Diary);
        Player = new Player(Computer, hand, persona, _chance);

        Complaints.Watch(Computer, Diary);
        Privacy.Watch(Computer, hand, persona);
        Windows = new OpenedWindows(Computer, Diary);
        Progress = new Progress(Computer);
        _ledger = new Ledger(Computer, Diary);
        var trades = new Trades(Computer, hand, _ledger, Diary);
        var prizes = new Winnings(Computer, hand, _ledger);
        var accounts = new Accounts(Computer, _ledger);
        Computer.Stepped += () =>
        {
            accounts.Look();
            trades.Look();
            prizes.Look();
            _ledger.Balance();
        };
        _operator = new Operator(Computer, Diary, _chance);
        if (hasFaults)
            _mishaps = new Mishaps(Computer, Diary, _ledger, trades, _chance);
    }

    public Computer Computer { get; }

    public Diary Diary { get; }

    public Player Player { get; }

    public OpenedWindows Windows { get; }

    public Progress Progress { get; }

    /// <summary>
    /// Comes to the game, plays, and leaves it closed or open. A game that is killed is started again.
    /// </summary>
    public void Visit(DateTime time, double minutes)
    {
        var left = minutes * 60;
        var away = time > Computer.Now ? time - Computer.Now : TimeSpan.FromSeconds(30);
        _mishaps?.BetweenVisits();
        while (!TryVisit(away, ref left))
            away = TimeSpan.FromSeconds(_chance.Next(2, 40));
    }

    /// <summary>After the last day, with nothing going wrong any more: what is still owed must come now.</summary>
    public void Settle()
    {
        _mishaps?.Stop();
        for (var start = 0; start < 3 && (start == 0 || _ledger.Owed.Any()); start++)
        {
            if (Computer.IsRunning)
                Computer.Quit();
            Computer.Pass(TimeSpan.FromMinutes(15));
            Start();
            Player.Collect(seconds: 40);
        }
        if (_ledger.Owed.FirstOrDefault() is { } due)
            throw new BrokenRule("books", $"{due} never came");
        Progress.CheckThatAllIsBack();
    }

    public void Dispose() => Computer.Dispose();

    private bool TryVisit(TimeSpan away, ref double left)
    {
        var began = Computer.Now + away;
        try
        {
            Computer.Pass(away);
            if (!Computer.IsRunning)
                Start();
            _operator.LookIn();
            Player.Play(left);
            if (Player.HasQuit || _chance.Next(5) < 2)
            {
                Diary.Note("quit");
                Computer.Quit();
            }
            return true;
        }
        catch (GameKilled)
        {
            left = Math.Clamp(left - (Computer.Now - began).TotalSeconds, 0, left) + 10;
            return false;
        }
    }

    private void Start()
    {
        Diary.Count("starts");
        Computer.Start();
    }
}
