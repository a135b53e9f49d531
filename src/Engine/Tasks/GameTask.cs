using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tasks;

/// <summary>
/// Code that runs in pieces: from one <see cref="Wait"/> to the next. Started with <see cref="WorkOwner.Run"/>; hiding
/// or destroying its owner stops it, which runs its <c>finally</c> blocks: give counts and holds back there.
/// </summary>
public sealed class GameTask : Work
{
    private readonly IEnumerator<Wait> _body;

    // PERF: those that wait for it are chained through themselves, since a task waits for one other at most
    private GameTask? _firstWaiting;
    private GameTask? _nextWaiting;
    private Func<bool>? _test;
    private bool _isRunning;

    // the moment that it waits for, and how long its owner had rested when that was set
    private (double Moment, double Rested)? _due;

    internal GameTask(WorkOwner owner, IEnumerator<Wait> body)
        : base(owner) => _body = body;

    /// <summary>Ended before its time.</summary>
    public bool WasStopped { get; private set; }

    internal override bool EndsOnHide => Owner.Rest is null;

    /// <summary>Whether what it waits for from step to step has come.</summary>
    internal bool IsReady()
    {
        try
        {
            return _test is null || _test();
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
            Dispose();
            Finish();
            return false;
        }
    }

    internal void Resume()
    {
        if (IsOver || _isRunning || (Owner.Rest is { } rest && IsPutOff(rest)))
            return;
        _isRunning = true;
        try
        {
            (_test, _due) = (null, null);
            // either may stop it: the steps themselves, or those that they wait for
            while (!IsOver && _body.MoveNext() && !IsOver)
            {
                if (Begin(_body.Current))
                    return;
            }
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
            Dispose();
        }
        finally
        {
            _isRunning = false;
            if (WasStopped)
                Dispose();
        }

        Finish();
    }

    /// <summary>Its owner shows again: it goes on in a later step.</summary>
    internal void Release()
    {
        if (_due is { } due)
            Owner.Host.Scheduler.AddDue(this, due.Moment);
        else
            Owner.Host.Scheduler.AddStepped(this);
    }

    private bool IsPutOff(TaskRest rest)
    {
        if (!Owner.IsShown)
        {
            rest.Hold(this);
            return true;
        }

        if (_due is not { } due || due.Rested == rest.Total)
            return false;
        var later = due.Moment + rest.Total - due.Rested;
        _due = (later, rest.Total);
        Owner.Host.Scheduler.AddDue(this, later);
        return true;
    }

    // false: it is over already, go on at once
    private bool Begin(in Wait wait)
    {
        var scheduler = Owner.Host.Scheduler;
        switch (wait.On)
        {
            case null when wait.Time > 0:
                _due = (scheduler.AddTimed(this, wait.Time), Owner.Rest?.Total ?? 0);
                return true;
            case null:
                scheduler.AddStepped(this);
                return true;
            case GameTask task:
                return task.AddWaiting(this);
            case Func<bool> test:
                if (test())
                    return false;
                _test = test;
                scheduler.AddStepped(this);
                return true;
            default:
                return Owner.Run((IEnumerator<Wait>)wait.On).AddWaiting(this);
        }
    }

    private void Finish()
    {
        if (!End())
            return;
        while (TakeWaiting() is { } task)
            task.Resume();
    }

    // those that wait for this one end with it, those that it waits for go on
    private protected override void OnStop()
    {
        WasStopped = true;
        if (!_isRunning)
            Dispose();
        while (TakeWaiting() is { } task)
            task.Stop();
    }

    // false: nobody waits for what is over
    private bool AddWaiting(GameTask task)
    {
        if (IsOver)
            return false;
        ref var end = ref _firstWaiting;
        while (end is not null)
            end = ref end._nextWaiting;
        end = task;
        return true;
    }

    private GameTask? TakeWaiting()
    {
        if (_firstWaiting is not { } first)
            return null;
        (_firstWaiting, first._nextWaiting) = (first._nextWaiting, null);
        return first;
    }

    private void Dispose()
    {
        try
        {
            _body.Dispose();
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
        }
    }
}
