using Marrowbloom.Engine.Hosting;
using Marrowbloom.Services.Testing;
using Marrowbloom.Workbench.Live.Books;

namespace Marrowbloom.Workbench.Live;

/// <summary>All that goes wrong with --faults: the services, the disk, the clock and the program itself.</summary>
internal sealed class Mishaps
{
    private const int Year = 365 * 86400;
    private const float LongestBonus = 12;

    private readonly Computer _computer;
    private readonly Diary _diary;
    private readonly RandomStream _chance;
    private readonly Ledger _ledger;

    // game seconds, over all runs
    private double _played;
    private double _seen;
    private double _next;
    private double _diskRefusesUntil;
    private (double At, Due? OrWith)? _doom;

    // the share of calls that go wrong just now
    private double _badCalls;
    private bool _isStopped;

    public Mishaps(Computer computer, Diary diary, Ledger ledger, Trades trades, RandomStream chance)
    {
        (_computer, _diary, _chance, _ledger) = (computer, diary, chance, ledger);
        computer.Services.Rule = call =>
        {
            var fault = Spoil(call);
            if (call is { Port: "Adverts", Operation: "Show" } && fault is not { Lands: false })
                trades.AwaitAdvert(fault?.SecondsThere ?? 0, isHeard: fault is null or { Replies: true, Fails: false });
            return fault;
        };
        computer.Started += () =>
        {
            _seen = 0;
            computer.Host.Files.Disk!.BeforeChange = _ => Refuse(_played < _diskRefusesUntil);
        };
        computer.Stepped += Look;
        trades.Won += () =>
        {
            if (chance.Next(6) == 0)
                Doom(_played + chance.Next(0f, LongestBonus), null);
        };

        // many kills wait for the very step in which goods change hands
        ledger.Entering += due =>
        {
            if (chance.Next(due.Choices[0].Purse == default ? 30 : 5) == 0)
                Doom(_played + 60, due);
        };
        ledger.Booked += due =>
        {
            if (_doom?.OrWith == due)
                _doom = (_played + chance.Pick([0, 0, 0, 0.1, 1]), null);
        };
    }

    public void BetweenVisits()
    {
        if (_chance.Next(100) < 8)
            SetClock(_chance.Next(-50 * 3600, 50 * 3600));
        if (_ledger.Shared is not null && _chance.Next(100) < 4)
            SetClock(_chance.Next(2) == 0 ? -(int)_computer.Ahead.TotalSeconds : _chance.Next(-Year, Year));
        // only what another device shares can come back
        if (_ledger.Shared is not null && !_computer.IsRunning && _chance.Next(100) < 5)
        {
            _diary.Count("fault: purse lost");
            _ledger.IsPurseLost = true;
            _computer.LosePurse();
        }
    }

    /// <summary>All is well from now on, and the clock is right.</summary>
    public void Stop()
    {
        (_isStopped, _badCalls, _diskRefusesUntil) = (true, 0, 0);
        if (_computer.Ahead != default)
            SetClock(-(int)_computer.Ahead.TotalSeconds);
    }

    private static void Refuse(bool refuses)
    {
        if (refuses)
            throw new IOException("the disk refuses");
    }

    private Fault? Spoil(Call call)
    {
        // a claim is too rare for the usual odds: many go unanswered, and the game ends before it can ask again
        if (!_isStopped && call.Target.EndsWith("prizes/claim", StringComparison.Ordinal) && _chance.Next(2) == 0)
        {
            _diary.Count("fault: claim not answered");
            Doom(_played + 1, null);
            return Fault.LoseReply;
        }

        // an advert and a dialog of the friends' network wait for the player, as long as it takes: they always end
        var answers = call.Operation is "Show" or "LogIn" or "Request" or "Share";
        // and forgetting an identity never leaves the computer
        if (call.Operation == "Clear" || _chance.NextDouble() >= _badCalls)
            return null;
        var (name, fault) = _chance.Next(answers ? 4 : 6) switch
        {
            0 => ("failed", Fault.Fail),
            1 => ("done and failed", Fault.FailReply),
            2 => ("answered late", Fault.Delay(_chance.Pick([0.5, 3, 12, 25]))),
            3 => ("overtaken", Fault.Hold(_chance.Pick([0.5, 3, 12, 25]))),
            4 => ("swallowed", Fault.Swallow),
            _ => ("done and not answered", Fault.LoseReply),
        };
        _diary.Count($"fault: call {name}", $"{call.Port} {call.Operation}");
        _diary.Remark($"  {call} {fault}");
        return fault;
    }

    private void Look()
    {
        if (_isStopped)
            return;
        _played += _computer.Host.Clock.Game - _seen;
        _seen = _computer.Host.Clock.Game;
        if (_played >= _doom?.At)
            Kill();
        if (_played >= _next)
            Befall();
        _computer.IsDiskQuick = _doom is not null || _played < _diskRefusesUntil;
    }

    private void Befall()
    {
        _next = _played + _chance.Next(5, 60);
        var dice = _chance.Next(100);
        if (dice < 50)
        {
            _badCalls = _chance.Pick([0, 0, 0.05, 0.05, 0.3, 1]);
        }
        else if (dice < 65)
        {
            Doom(_played + _chance.Next(0f, 10f), null);
        }
        else if (dice < 73)
        {
            _computer.Write();
            _diskRefusesUntil = _played + _chance.Pick([1, 10, 40, 120]);
            _diary.Count("fault: disk refuses", $"{_diskRefusesUntil - _played:0} s");
        }
        else if (dice < 76)
        {
            SetClock(-_chance.Next(1, 7200));
        }
    }

    // from now on the disk keeps up, so that the kill costs only what it would cost a player
    private void Doom(double at, Due? orWith)
    {
        if (_isStopped || _doom is not null)
            return;
        _doom = (at, orWith);
        _computer.Write();
        _computer.IsDiskQuick = true;
    }

    private void SetClock(int seconds)
    {
        _diary.Count("fault: clock set", $"{seconds} s");
        _computer.SetClock(TimeSpan.FromSeconds(seconds));
    }

    // the last step's saves get so far, or all the way
    private void Kill()
    {
        var changes = _chance.Pick([0, _chance.Next(8), _chance.Next(16), int.MaxValue]);
        _diary.Count("fault: killed", $"after {changes} changes of the disk");
        _computer.Host.Files.Disk!.BeforeChange = _ => Refuse(_played < _diskRefusesUntil || changes-- <= 0);
        _computer.Write();
        _computer.End();
        _doom = null;
        throw new GameKilled();
    }
}
