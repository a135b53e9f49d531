namespace Marrowbloom.ContentBuilder.Sound.Patches;

/// <summary>A slow swing to and fro: times a second, how far, and seconds until it has grown to that. A longer sound
/// does not swing more slowly.</summary>
internal readonly record struct Wobble(double Rate, double Depth, double Delay = 0)
{
    public double At(double time) =>
        Depth * Math.Sin(2 * Math.PI * Rate * time) * (Delay > 0 ? Math.Min(1, time / Delay) : 1);
}
