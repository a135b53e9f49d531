using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Tweens;

/// <summary>Moves one property of an object, or some of its axes, to an end value or along a path.</summary>
internal sealed class PropertyTween(GameObject target, TweenProperty property, Vector4 to, double seconds)
    : Tween(target, seconds)
{
    private Vector4 _from;

    /// <summary>The axes it still writes: 1, 0 for each. A newer tween takes axes away.</summary>
    public Vector4 Axes { get; set; } = Vector4.One;

    public EvenPath? Path { get; init; }

    /// <summary>Units a second; then the time follows from the way.</summary>
    public double Speed { get; init; }

    public bool IsRelative { get; init; }

    private TweenProperty Channel => property == TweenProperty.WorldPlace ? TweenProperty.Place : property;

    private protected override void Begin()
    {
        _from = target.Read(property);
        if (IsRelative)
            to += _from;
        if (Speed > 0)
            Seconds = (Path?.Length ?? ((to - _from) * Axes).Length()) / Speed;
        // an object's works stand in the order they came
        var isNewer = false;
        for (var work = target.FirstWork; work is not null; work = work.Next)
        {
            if (work == this)
                isNewer = true;
            else if (work is PropertyTween { HasBegun: true } other && other.Channel == Channel)
            {
                if (!isNewer)
                    other.Axes *= Vector4.One - Axes;
                else if (!other.IsDue)
                    Axes *= Vector4.One - other.Axes;
            }
        }
    }

    private protected override void Write(double share)
    {
        if (Axes == Vector4.Zero)
            return;
        var value = Path is null ? _from + (to - _from) * (float)share : new Vector4(Path.At((float)share), 0, 0);
        target.Write(
            property, Axes == Vector4.One ? value : value * Axes + target.Read(property) * (Vector4.One - Axes));
    }
}
