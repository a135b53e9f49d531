/*
 * Turns the share of time passed into the share of the way done, without state. At picks the
 * formula, and Both builds in-out curves from a rising one. All run from 0 to 1, but back and
 * elastic curves leave that range in between.
 */
namespace Marrowbloom.Engine.Tweens;

/// <summary>The curves of <see cref="Ease"/>.</summary>
public static class Easing
{
    private const double Overshoot = 1.70158;

    /// <summary>The share of the way done at the share <paramref name="t"/> of the time.</summary>
    public static double At(this Ease ease, double t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.InOutQuad => Both(t, static x => x * x),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - Math.Pow(1 - t, 3),
        Ease.InOutCubic => Both(t, static x => x * x * x),
        Ease.InSine => 1 - Math.Cos(t * Math.PI / 2),
        Ease.OutSine => Math.Sin(t * Math.PI / 2),
        Ease.InOutSine => (1 - Math.Cos(t * Math.PI)) / 2,
        Ease.InBack => Back(t),
        Ease.OutBack => 1 - Back(1 - t),
        Ease.InOutBack => Both(t, Back),
        Ease.OutElastic => t is 0 or 1 ? t : Math.Pow(2, -10 * t) * Math.Sin((t * 10 - 0.75) * (2 * Math.PI / 3)) + 1,
        Ease.OutBounce => Bounce(t),
        _ => t * (2 - t),
    };

    /// <summary>
    /// Runs the curve at double speed to halfway, then mirrored: squaring at 0.75 gives 1 - 0.25 /
    /// 2 = 0.875.
    /// </summary>
    private static double Both(double t, Func<double, double> curve) =>
        t < 0.5 ? curve(t * 2) / 2 : 1 - curve((1 - t) * 2) / 2;

    /// <summary>
    /// Negative until t passes about 0.63, with its lowest value near -0.1.
    /// </summary>
    private static double Back(double t) => t * t * ((Overshoot + 1) * t - Overshoot);

    private static double Bounce(double t)
    {
        const double strength = 7.5625;
        const double share = 2.75;
        // Later arms first move t to the middle of their parabola; at t = 1 the last gives
        // 0.015625 + 0.984375 = 1.
        return t switch
        {
            < 1 / share => strength * t * t,
            < 2 / share => strength * (t -= 1.5 / share) * t + 0.75,
            < 2.5 / share => strength * (t -= 2.25 / share) * t + 0.9375,
            _ => strength * (t -= 2.625 / share) * t + 0.984375,
        };
    }
}
