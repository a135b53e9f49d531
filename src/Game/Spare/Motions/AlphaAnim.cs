using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Fades its object in each time it shows, and out again after a while.</summary>
public sealed class AlphaAnim(float fromValue = 0, float toValue = 0.8f, double time = 0.3, double endTimming = 1.5)
    : Component
{
    protected override void OnShow()
    {
        Object.Alpha = fromValue;
        Object.FadeTo(toValue, time);
        After(endTimming, () => Object.FadeTo(fromValue, time), nameof(endTimming));
    }

    protected override void OnHide() => Cancel(nameof(endTimming));
}
