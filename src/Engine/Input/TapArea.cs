using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// Lets its object be tapped. The topmost area under the pointer takes the press, whether somebody listens or not; a
/// release on the same one is a click.
/// </summary>
public sealed class TapArea : Component
{
    /// <summary>
    /// No interface rectangle is harder to hit than a square of this side, however small its picture.
    /// </summary>
    public const float LeastSide = 64;

    /// <summary>The area in the object's own units; none: its interface rectangle, or one unit each way.</summary>
    public Box? Room { get; set; }

    /// <summary>While off, presses go to what lies below.</summary>
    public bool IsTappable { get; set; } = true;

    /// <summary>Takes taps while the input gate is closed, too.</summary>
    public bool IgnoresGate { get; set; }

    /// <summary>A press here leaves the keys to the field that has them.</summary>
    public bool KeepsFocus { get; set; }

    public bool IsPressed { get; private set; }

    public Signal Pressed { get; } = new();

    /// <summary>The press is over, in either way.</summary>
    public Signal Released { get; } = new();

    public Signal Clicked { get; } = new();

    /// <summary>The pointer slid off, began to drag, or the gate was closed in the meantime.</summary>
    public Signal Cancelled { get; } = new();

    /// <summary>The mouse came over the area or left it.</summary>
    public Signal<bool> Hovered { get; } = new();

    /// <summary>When it came into view, the last time.</summary>
    public double ShownSince { get; private set; }

    protected override void OnShow()
    {
        ShownSince = Host.Clock.Game;
        Host.Pointer.Add(this);
    }

    protected override void OnHide()
    {
        IsPressed = false;
        Host.Pointer.Remove(this);
    }

    internal bool Contains(Vector2 world)
    {
        if (!IsTappable || !Box().Contains(Object.ToLocal(world)))
            return false;
        for (var parent = Object.Parent; parent is not null; parent = parent.Parent)
        {
            if (parent is UiClip clip && !clip.Box.Contains(clip.ToLocal(world)))
                return false;
        }

        return true;
    }

    internal void Press()
    {
        IsPressed = true;
        Pressed.Emit();
    }

    internal void Release(bool isClick)
    {
        IsPressed = false;
        Released.Emit();
        (isClick ? Clicked : Cancelled).Emit();
    }

    private Box Box()
    {
        if (Room is { } room)
            return room;
        if (Object is not UiRect rect)
            return new Box(new(-0.5f), new(0.5f));
        return rect.Box.Grown(Vector2.Max(Vector2.Zero, (new Vector2(LeastSide) - rect.Size) / 2));
    }
}
