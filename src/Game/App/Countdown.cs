using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Outside;

namespace Marrowbloom.Game.App;

/// <summary>
/// The time until something ends: an event, an offer, a wait. It keeps the end as a moment, so time in the background
/// or with the game closed needs no correction. Its manager makes it once; <c>CountdownText</c> shows it.
/// </summary>
/// <param name="owner">It ticks as long as this lives.</param>
public sealed class Countdown(WorkOwner owner)
{
    private GameTimer? _tick;

    /// <summary>When it ends, in UTC; none while it does not run.</summary>
    public DateTime? End { get; private set; }

    /// <summary>How it is written where that is not as hours, minutes and seconds.</summary>
    public Func<TimeSpan, string>? Write { get; init; }

    public bool IsRunning => End is not null;

    /// <summary>Never below zero.</summary>
    public TimeSpan Left => End - Now is { Ticks: > 0 } left ? left : TimeSpan.Zero;

    /// <summary>
    /// The time is up. Told once for each start, within a second, and never inside the call that starts it.
    /// </summary>
    public Signal Ended { get; } = new();

    private static DateTime Now => IpAddressManager.Now;

    /// <summary>Runs until this moment in UTC, in place of any end that it had.</summary>
    public void Start(DateTime end)
    {
        Stop();
        End = end;
        _tick = owner.Every(0, 1, Tick);
    }

    public void Start(TimeSpan left) => Start(Now + left);

    /// <summary>Ends it without a word.</summary>
    public void Stop()
    {
        _tick?.Stop();
        (_tick, End) = (null, null);
    }

    private void Tick()
    {
        if (Left > TimeSpan.Zero)
            return;
        Stop();
        Ended.Emit();
    }
}
