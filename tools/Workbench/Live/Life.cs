using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Workbench.Live.Books;
using Marrowbloom.Workbench.Live.Rules;

namespace Marrowbloom.Workbench.Live;

/// <summary>A player at a computer, with all the rules that watch them.</summary>
internal sealed class Life : IDisposable
{
    private readonly RandomStream _chance;
    private readonly Ledger _ledger;
    private readonly Accounts _accounts;
    private readonly Mishaps? _mishaps;
    private readonly Operator _operator;

    /// <param name="computer">Where the player plays; it ends with this life.</param>
    /// <param name="persona">Who they are.</param>
    /// <param name="seed">Decides what they do.</param>
    /// <param name="hasFaults">Whether anything goes wrong.</param>
    /// <param name="reader">Hears every line of the diary.</param>
    /// <param name="shared">The purse that they share with their other device.</param>
    /// <param name="device">Which of the two this is.</param>
    public Life(
        Computer computer, Persona persona, int seed, bool hasFaults, Action<string>? reader,
        SharedPurse? shared = null, int device = 0)
    {
        _chance = new RandomStream(~(ulong)seed);
        Computer = computer;
        Diary = new Diary(() => Computer.Now, reader);
        var hand = new Hand(Computer, Diary);
        Player = new Player(Computer, hand, persona, _chance);

        Complaints.Watch(Computer, Diary);
        Privacy.Watch(Computer, hand, persona);
        Windows = new OpenedWindows(Computer, Diary);
        Progress = new Progress(Computer);
        _ledger = new Ledger(Computer, Diary) { Shared = shared, Device = device };
        var trades = new Trades(Computer, hand, _ledger, Diary);
        var prizes = new Winnings(Computer, hand, _ledger);
        var rankings = new Rankings(Computer, _ledger);
        _accounts = new Accounts(Computer, _ledger);
        Computer.Stepped += () =>
        {
            _accounts.Look();
            trades.Look();
            prizes.Look();
            rankings.Look();
            _ledger.Balance();
        };
        _operator = new Operator(Computer, Diary, _chance);
        if (hasFaults)
            _mishaps = new Mishaps(Computer, Diary, _ledger, trades, _chance);
    }

    public Computer Computer { get; }

    /// <summary>What this device has put into the purse, by the books: one of these.</summary>
    public IEnumerable<Purse> Own => _ledger.Own;

    /// <summary>Prizes that this device lacks after its last day: the other must have them after its own.</summary>
    public IReadOnlyList<Due> OwedHereOrThere { get; private set; } = [];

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
        var away = time > Computer.TrueTime ? time - Computer.TrueTime : TimeSpan.FromSeconds(30);
        _mishaps?.BetweenVisits();
        while (!TryVisit(away, ref left))
            away = TimeSpan.FromSeconds(_chance.Next(2, 40));
    }

    /// <summary>
    /// After the last day, with nothing going wrong any more: what is still owed must come now, to everybody who has
    /// played.
    /// </summary>
    public void Settle()
    {
        _mishaps?.Stop();
        SettleWithPlayer();
        foreach (var name in _accounts.Away)
        {
            if (!Player.GiveWayTo(name))
                return;
            SettleWithPlayer();
        }
    }

    /// <summary>
    /// Starts the game for as long as it needs to hear from the cloud. None: the player has not let it do so.
    /// </summary>
    public Purse? LookIn()
    {
        Start();
        Computer.Wait(20);
        var held = Gateway.IsOpen ? Purse.Held() : default(Purse?);
        Computer.Quit();
        return held;
    }

    public void Dispose() => Computer.Dispose();

    private void SettleWithPlayer()
    {
        for (var start = 0; start < 3 && (start == 0 || _ledger.Owed.Any()); start++)
        {
            if (Computer.IsRunning)
                Computer.Quit();
            Computer.Pass(TimeSpan.FromMinutes(15));
            Start();
            Player.Collect(seconds: 40);
        }
        var owed = _ledger.Owed.ToLookup(due => _ledger.Shared is not null && SharedPurse.IsPrize(due));
        if (owed[false].FirstOrDefault() is { } due)
            throw new BrokenRule("books", $"{due} never came");
        OwedHereOrThere = [.. owed[true]];
        Progress.CheckThatAllIsBack();
    }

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
