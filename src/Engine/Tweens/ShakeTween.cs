using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tweens;

/// <summary>A punch or shake: swings out and dies away on top of whatever else moves the object.</summary>
internal sealed class ShakeTween(
    GameObject target, Vector2 place, float turn, Vector2 scale, int swings, double seconds)
    : Tween(target, seconds)
{
    private float _written;

    private protected override void OnStop() => Add(0);

    private protected override void Write(double share) =>
        Add((float)(Math.Sin(share * Math.PI * swings) * (1 - share)));

    private void Add(float strength)
    {
        var change = strength - _written;
        _written = strength;
        target.ShakeOffset += place * change;
        target.ShakeTurn += turn * change;
        target.PunchScale += scale * change;
    }
}
