using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tasks;

/// <summary>A call after some time, once or on an even beat. It survives hiding and ends with its owner.</summary>
public sealed class GameTimer : Work
{
    private readonly Action _action;
    private readonly double _beat;
    private double _due;

    internal GameTimer(WorkOwner owner, Action action, double beat)
        : base(owner)
    {
        _action = action;
        _beat = beat;
    }

    internal override bool EndsOnHide => false;

    internal void Start(double seconds) => _due = Owner.Host.Scheduler.AddTimed(this, seconds);

    internal void Fire()
    {
        if (IsOver)
            return;
        if (_beat > 0)
            Owner.Host.Scheduler.AddDue(this, _due += _beat);
        else
            Stop();
        try
        {
            _action();
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
        }
    }
}
