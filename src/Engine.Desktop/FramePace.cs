namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// Holds frames to the display's rate where the driver sets no beat. Where it does, each frame is due by the time the
/// last one is shown, and nothing waits twice.
/// </summary>
internal sealed class FramePace
{
    private const int UsualRate = 60;
    private const int RateWithoutFocus = 20;

    private double _due;

    /// <summary>Seconds to wait before the next frame begins.</summary>
    /// <param name="now">Seconds on any steady clock.</param>
    /// <param name="displayRate">Pictures a second; 0: unknown.</param>
    /// <param name="hasFocus">Whether the player is at this window.</param>
    public double TakeTurn(double now, int displayRate, bool hasFocus)
    {
        var rate = !hasFocus ? RateWithoutFocus : displayRate > 0 ? RoundUp(displayRate) : UsualRate;
        // counted from when the last was due, so that oversleeping is made up for; a slow frame is not
        _due = Math.Max(_due + 1.0 / rate, now);
        return _due - now;
    }

    // systems tell 59.94 as 59, and 143.9 as 143: held to that, the game would miss a picture each second
    private static int RoundUp(int rate) => rate % 6 == 5 ? rate + 1 : rate;
}
