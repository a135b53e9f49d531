namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>How a layer swells, holds and falls, in seconds. A higher curve falls faster at first.</summary>
/// <param name="Attack">Seconds to full loudness.</param>
/// <param name="Hold">Seconds at full loudness; null lasts as long as a score holds the note.</param>
/// <param name="Decay">Seconds to silence.</param>
/// <param name="Curve">How steep the fall begins.</param>
internal readonly record struct Envelope(double Attack, double? Hold, double Decay, double Curve)
{
    public static readonly Envelope Usual = new(0.002, 0, 0.2, 5);
}
