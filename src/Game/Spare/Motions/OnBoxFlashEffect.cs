using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Flashes its object in and out.</summary>
public sealed class OnBoxFlashEffect : Component
{
    private const double UsualDelay = 0.3;

    /// <summary>Seconds of each half of the next flash.</summary>
    public double Delay { get; set; } = UsualDelay;

    public void StartAnimation()
    {
        Object.Alpha = 0;
        Object.FadeTo(1, Delay).SetLoops(2, back: true);
        Delay = UsualDelay;
    }
}
