namespace Marrowbloom.Engine.Hosting;

/// <summary>
/// The host's clocks. Everything in the game waits on <see cref="Game"/>; the others are read once a frame.
/// </summary>
public sealed class GameClock
{
    internal GameClock(DateTimeOffset start) => Set(start);

    /// <summary>Game seconds: the sum of all steps.</summary>
    public double Game { get; internal set; }

    /// <summary>Real seconds since the start, also while away.</summary>
    public double Uptime { get; internal set; }

    public DateTime Utc { get; internal set; }

    public DateTime Local => DateTime.SpecifyKind(Utc + LocalOffset, DateTimeKind.Unspecified);

    /// <summary>What local time is ahead of <see cref="Utc"/> by.</summary>
    public TimeSpan LocalOffset { get; set; }

    internal void Set(DateTimeOffset now) => (Utc, LocalOffset) = (now.UtcDateTime, now.Offset);
}
