using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// Lets taps and the back key through, or not. It is open when nobody holds it and no timed block stands. Buttons set
/// the one timed block; all others hold the gate and give their hold back.
/// </summary>
public sealed class InputGate
{
    private readonly GameClock _clock;
    private double _blockedUntil;
    private int _holds;

    internal InputGate(GameClock clock) => _clock = clock;

    public bool IsOpen => _holds == 0 && !IsBlocked;

    /// <summary>Seconds until the timed block ends; infinity when none stands.</summary>
    internal double BlockedFor => IsBlocked ? _blockedUntil - _clock.Uptime : double.PositiveInfinity;

    private bool IsBlocked => _clock.Uptime < _blockedUntil - Scheduler.Tolerance;

    /// <summary>
    /// Closes the gate for so many real seconds; the newest block replaces the one before, even if shorter.
    /// </summary>
    public void Block(double seconds) => _blockedUntil = _clock.Uptime + seconds;

    /// <summary>Closes the gate until the hold is stopped or its owner hides.</summary>
    public GateHold Hold(WorkOwner owner)
    {
        var hold = new GateHold(this, owner);
        _holds++;
        owner.Adopt(hold);
        // a flow that outlives its window must not close the gate for good
        if (!owner.IsShown)
            hold.Stop();
        return hold;
    }

    internal void Release() => _holds--;
}
