/*
 * Starts and stops the animations of an object's place, scale, turn, opacity and tint. The methods
 * for lasting changes build a PropertyTween, and shakes and punches a ShakeTween; both go to the
 * host's tweens, and the caller gets the tween back. Read and Write are the way to a property by
 * its TweenProperty, with each value packed into a Vector4 whose unused components are zero. The
 * two must agree on that packing.
 */
using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Scene;

public partial class GameObject
{
    /// <summary>
    /// Marks the one component that counts. MoveXTo passes zero for y only as filler, so without
    /// the mark that zero would pass for a target.
    /// </summary>
    private static readonly Vector4 AxisX = new(1, 0, 0, 0);
    private static readonly Vector4 AxisY = new(0, 1, 0, 0);

    public Tween MoveTo(Vector2 to, double seconds) => Start(TweenProperty.Place, new(to, 0, 0), seconds);

    /// <summary>
    /// Here the vector is a distance, not a target, which IsRelative tells the tween.
    /// </summary>
    public Tween MoveBy(Vector2 by, double seconds) =>
        Host.Tweens.Start(new PropertyTween(this, TweenProperty.Place, new(by, 0, 0), seconds) { IsRelative = true });

    public Tween MoveXTo(float to, double seconds) => Start(TweenProperty.Place, new(to, 0, 0, 0), seconds, AxisX);

    public Tween MoveYTo(float to, double seconds) => Start(TweenProperty.Place, new(0, to, 0, 0), seconds, AxisY);

    /// <summary>
    /// The target is in world units; Write turns each value into a local place by the parent's
    /// matrix at that moment.
    /// </summary>
    public Tween MoveWorldTo(Vector2 to, double seconds) => Start(TweenProperty.WorldPlace, new(to, 0, 0), seconds);

    /// <summary>Moves at so many units a second.</summary>
    public Tween MoveAtSpeed(Vector2 to, double speed) =>
        Host.Tweens.Start(new PropertyTween(this, TweenProperty.Place, new(to, 0, 0), 0) { Speed = speed });

    /// <summary>Moves along a path of the parent's units, or of the world.</summary>
    public Tween MoveAlong(EvenPath path, double seconds, bool isWorld = false) =>
        Host.Tweens.Start(
            new PropertyTween(this, isWorld ? TweenProperty.WorldPlace : TweenProperty.Place, default, seconds)
            { Path = path });

    public Tween ScaleTo(float to, double seconds) => ScaleTo(new Vector2(to), seconds);

    public Tween ScaleTo(Vector2 to, double seconds) => Start(TweenProperty.Scale, new(to, 0, 0), seconds);

    /// <summary>
    /// Nothing here wraps degrees: a target of 370 stays 370 and does not become 10.
    /// </summary>
    public Tween TurnTo(float degrees, double seconds) => Start(TweenProperty.Turn, new(degrees, 0, 0, 0), seconds);

    public Tween TurnBy(float degrees, double seconds) =>
        Host.Tweens.Start(
            new PropertyTween(this, TweenProperty.Turn, new(degrees, 0, 0, 0), seconds) { IsRelative = true });

    public Tween FadeTo(float alpha, double seconds) => Start(TweenProperty.Alpha, new(alpha, 0, 0, 0), seconds);

    /// <summary>
    /// A tint has an opacity of its own, which touches only what the object itself draws; FadeTo
    /// also fades all below it.
    /// </summary>
    public Tween TintTo(Colour to, double seconds) => Start(TweenProperty.Tint, to.ToVector(), seconds);

    /// <summary>Swings the place out and back, on top of what else moves the object.</summary>
    public Tween Shake(Vector2 by, double seconds, int swings = 4) =>
        Host.Tweens.Start(new ShakeTween(this, by, 0, default, swings, seconds));

    /// <summary>
    /// Goes to ShakeTurn, which is added for the picture only, so Turn and what a tap hits stay as
    /// they are.
    /// </summary>
    public Tween ShakeTurned(float degrees, double seconds, int swings = 4) =>
        Host.Tweens.Start(new ShakeTween(this, default, degrees, default, swings, seconds));

    /// <summary>Swells the object by a share of its size and lets it swing back.</summary>
    public Tween Punch(Vector2 scale, double seconds, int swings = 3) =>
        Host.Tweens.Start(new ShakeTween(this, default, 0, scale, swings, seconds));

    /// <summary>Ends all tweens on the object, leaving it as it is.</summary>
    public void StopTweens()
    {
        for (var work = FirstWork; work is not null;)
        {
            // Taken before Stop, so that the walk does not hang on the link of a work that has
            // ended. Work other than tweens runs on.
            var next = work.Next;
            if (work is Tween)
                work.Stop();
            work = next;
        }
    }

    /// <summary>
    /// Virtual, so that a derived kind can answer for more properties and leave the rest to this
    /// one. A property without a case throws, so a new one needs a case both here and in Write.
    /// </summary>
    protected internal virtual Vector4 Read(TweenProperty property) => property switch
    {
        TweenProperty.Place => new(Position, 0, 0),
        TweenProperty.WorldPlace => new(WorldPosition, 0, 0),
        TweenProperty.Scale => new(Scale, 0, 0),
        TweenProperty.Turn => new(Turn, 0, 0, 0),
        TweenProperty.Alpha => new(Alpha, 0, 0, 0),
        TweenProperty.Tint => Tint.ToVector(),
        _ => throw new NotSupportedException($"{GetType().Name} has no {property}"),
    };

    protected internal virtual void Write(TweenProperty property, Vector4 value)
    {
        switch (property)
        {
            case TweenProperty.Place:
                Position = new(value.X, value.Y);
                break;
            case TweenProperty.WorldPlace:
                // The setter adds the needed difference to Position. Below an unturned, unscaled
                // parent at (2, 0), writing (5, 1) leaves a plain object with Position (3, 1).
                WorldPosition = new(value.X, value.Y);
                break;
            case TweenProperty.Scale:
                Scale = new(value.X, value.Y);
                break;
            case TweenProperty.Turn:
                Turn = value.X;
                break;
            case TweenProperty.Alpha:
                Alpha = value.X;
                break;
            case TweenProperty.Tint:
                Tint = Colour.From(value);
                break;
            default:
                throw new NotSupportedException($"{GetType().Name} has no {property}");
        }
    }

    /// <summary>
    /// Without axes all four components count, which suits whole values such as a place or a tint.
    /// </summary>
    private protected Tween Start(TweenProperty property, Vector4 to, double seconds, Vector4? axes = null) =>
        Host.Tweens.Start(new PropertyTween(this, property, to, seconds) { Axes = axes ?? Vector4.One });
}
