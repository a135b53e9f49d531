/*
 * Callers drive both fades: FadeInAlpha switches the object on and raises it from 0, while
 * FadeOutAlpha lowers it to 0 and, after a wait, hides or destroys it.
 */
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Spare.Motions;

/// <summary>Fades a backdrop in and out. One that was hidden comes back clear.</summary>
public sealed class FadeAlpha : Component
{
    public void FadeInAlpha(double time, float alphaValue)
    {
        // A hide still waiting from an earlier FadeOutAlpha would switch the object off during
        // this fade.
        Cancel(nameof(FadeOutAlpha));
        (Object.IsOn, Object.Alpha) = (true, 0);
        Object.FadeTo(alphaValue, time);
    }

    public void FadeOutAlpha(double time, double delay, bool destroyTransform)
    {
        Object.FadeTo(0, time);
        if (destroyTransform)
            After(time + delay, Object.Destroy);
        else
            After(time + delay + 0.1, () => Object.IsOn = false, nameof(FadeOutAlpha));
    }

    protected override void OnHide() => (Object.Tint, Object.Alpha) = (Colour.White, 0);
}
