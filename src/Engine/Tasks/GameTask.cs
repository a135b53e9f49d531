using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tasks;

/// <summary>
/// Code that runs in pieces: from one <see cref="Wait"/> to the next. Started with <see cref="WorkOwner.Run"/>; hiding or
/// destroying its owner stops it, which runs its <c>finally</c> blocks: give counts and holds back there.
/// </summary>
public sealed class GameTask : Work
{
    private readonly IEnumerator<Wait> _body;
    private List<GameTask>? _waiting;
    private Func<bool>? _test;
    private bool _isRunning;

    internal GameTask(WorkOwner owner, IEnumerator<Wait> body)
        : base(owner) => _body = body;

    /// <summary>Ended before its time.</summary>
    public bool WasStopped { get; private set; }

    internal override bool EndsOnHide => true;

    /// <summary>Ends it and those that wait for it; those that it waits for go on.</summary>
    public override void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        WasStopped = true;
        Owner.Release(this);
        if (!_isRunning)
            Dispose();
        if (_waiting is not { } waiting)
            return;
        _waiting = null;
        foreach (var task in waiting)
            task.Stop();
    }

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
        if (IsOver || _isRunning)
            return;
        _isRunning = true;
        try
        {
            _test = null;
            while (_body.MoveNext() && !IsOver)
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

    // false: it is over already, go on at once
    private bool Begin(in Wait wait)
    {
        var scheduler = Owner.Host.Scheduler;
        switch (wait.What)
        {
            case Wait.Kind.Seconds:
                scheduler.AddTimed(this, wait.Time);
                return true;
            case Wait.Kind.Until:
                if (wait.Test!())
                    return false;
                _test = wait.Test;
                scheduler.AddStepped(this);
                return true;
            case Wait.Kind.Task:
                if (wait.Other!.IsOver)
                    return false;
                (wait.Other._waiting ??= []).Add(this);
                return true;
            default:
                scheduler.AddStepped(this);
                return true;
        }
    }

    private void Finish()
    {
        if (IsOver)
            return;
        IsOver = true;
        Owner.Release(this);
        if (_waiting is not { } waiting)
            return;
        _waiting = null;
        foreach (var task in waiting)
            task.Resume();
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
