namespace Marrowbloom.Engine.Desktop;

/// <summary>
/// Holds frames to the display's rate where the driver sets no beat. Where it does, each frame is due by the time the
/// last one is shown, and nothing waits twice. Where only scenery moves and nobody touches anything, fewer will do.
/// </summary>
internal sealed class FramePace
{
    private const int UsualRate = 60;
    private const int RateWithoutFocus = 20;
    private const int RateAtRest = 30;
    private const double RestsAfter = 3;

    private double _due;
    private double _touched;
    private ulong _foreground;

    /// <summary>Whether the next frame may come as soon as the player does something.</summary>
    public bool IsAtRest { get; private set; }

    /// <summary>Seconds to wait before the next frame begins.</summary>
    /// <param name="now">Seconds on any steady clock.</param>
    /// <param name="displayRate">Pictures a second; 0: unknown.</param>
    /// <param name="hasFocus">Whether the player is at this window.</param>
    /// <param name="isTouched">Whether the player did anything since the last frame.</param>
    /// <param name="foreground">The same as long as only scenery moves.</param>
    public double TakeTurn(double now, int displayRate, bool hasFocus, bool isTouched, ulong foreground)
    {
        if (isTouched)
            _touched = now;
        IsAtRest = foreground == _foreground && now - _touched >= RestsAfter;
        _foreground = foreground;
        var rate = displayRate > 0 ? RoundUp(displayRate) : UsualRate;
        rate = !hasFocus ? RateWithoutFocus : IsAtRest ? Math.Min(rate, RateAtRest) : rate;
        // counted from when the last was due, so that oversleeping is made up for; a slow frame is not, nor a rest that
        // the player has ended
        _due = Math.Max(Math.Min(_due, now) + 1.0 / rate, now);
        return _due - now;
    }

    // systems tell 59.94 as 59, and 143.9 as 143: held to that, the game would miss a picture each second
    private static int RoundUp(int rate) => rate % 6 == 5 ? rate + 1 : rate;
}
