/*
 * Scales each share from Tween.Step to the range between two numbers and passes it to a callback,
 * whose exceptions the host may absorb.
 */
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tweens;

/// <summary>Hands a running number to whoever asked for it.</summary>
internal sealed class NumberTween(WorkOwner owner, double from, double to, double seconds, Action<double> write)
    : Tween(owner, seconds)
{
    /// <summary>
    /// The callback needs each step, even without OnStep.
    /// </summary>
    internal override bool WantsSteps => true;

    private protected override void Write(double share)
    {
        try
        {
            write(from + (to - from) * share);
        }
        catch (Exception error) when (Owner.Host.Absorbs(error, Owner))
        {
        }
    }
}
