using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tweens;

/// <summary>
/// A value on its way from where it is to where it should be. The start value is read after the delay. Of two tweens on
/// one property the newer writes; the older still makes its end call on time. A destroyed target ends it in silence.
/// </summary>
public abstract class Tween : Work
{
    private readonly double _born;
    private double _delay;
    private int _laps = 1;
    private int _lap;
    private bool _turnsBack;
    private Ease _ease;
    private Action? _onStep;
    private Action? _onLap;
    private Action? _onEnd;

    private protected Tween(WorkOwner owner, double seconds)
        : base(owner)
    {
        Seconds = seconds;
        _born = owner.Host.Scheduler.Moment;
    }

    internal override bool EndsOnHide => false;

    /// <summary>Calls that must be made in every step keep the host from skipping idle ones.</summary>
    internal virtual bool WantsSteps => _onStep is not null;

    internal bool IsEndless => _laps < 0;

    /// <summary>When its next call is due.</summary>
    internal double NextDue => HasBegun ? LapEnd : _born + _delay;

    /// <summary>Whether it ends in this step.</summary>
    private protected bool IsDue => _lap == _laps - 1 && Owner.Host.Clock.Game >= LapEnd - Tasks.Scheduler.Tolerance;

    private protected double Seconds { get; set; }

    private protected bool HasBegun { get; private set; }

    private double LapEnd => _born + _delay + Math.Max(Seconds, Tasks.Scheduler.Tolerance * 1.5) * (_lap + 1);

    public Tween SetEase(Ease ease)
    {
        _ease = ease;
        return this;
    }

    public Tween SetDelay(double seconds)
    {
        _delay = seconds;
        Owner.Host.Tweens.Touch(this);
        return this;
    }

    /// <summary>Runs it so many times, or for ever with -1; there and back if <paramref name="back"/>.</summary>
    public Tween SetLoops(int laps, bool back = false)
    {
        _laps = laps;
        _turnsBack = back;
        return this;
    }

    /// <summary>Called in every step after the value was written.</summary>
    public Tween OnStep(Action call)
    {
        _onStep = call;
        return this;
    }

    /// <summary>Called at the end of each lap.</summary>
    public Tween OnLap(Action call)
    {
        _onLap = call;
        return this;
    }

    /// <summary>Called once when it has run its whole time, also when a newer tween writes by then.</summary>
    public Tween OnEnd(Action call)
    {
        _onEnd += call;
        return this;
    }

    internal void Step(double now)
    {
        if (IsOver || now < _born + _delay - Tasks.Scheduler.Tolerance)
            return;
        if (!HasBegun)
        {
            HasBegun = true;
            Begin();
        }

        while (now >= LapEnd - Tasks.Scheduler.Tolerance)
        {
            var end = LapEnd;
            _lap++;
            if (_lap == _laps)
            {
                Write(_turnsBack && _laps % 2 == 0 ? 0 : 1);
                Call(_onStep, now);
                Call(_onLap, end);
                if (IsOver)
                    return;
                Stop();
                Call(_onEnd, end);
                return;
            }

            Call(_onLap, end);
            if (IsOver)
                return;
        }

        var share = Seconds <= 0 ? 0 : Math.Clamp((now - (LapEnd - Seconds)) / Seconds, 0, 1);
        Write(_ease.At(_turnsBack && _lap % 2 == 1 ? 1 - share : share));
        Call(_onStep, now);
    }

    private protected virtual void Begin()
    {
    }

    /// <summary>Writes the value at this share of the way; eases may go below 0 and above 1.</summary>
    private protected abstract void Write(double share);

    // what the call starts counts from the moment that it was due, as after a wait
    private void Call(Action? call, double moment)
    {
        if (call is null)
            return;
        Owner.Host.Scheduler.Moment = moment;
        try
        {
            call();
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
        }
        finally
        {
            Owner.Host.Scheduler.EndMoment();
        }
    }
}
