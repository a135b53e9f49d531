using System.Numerics;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// A window onto something longer, moved by drags and the mouse wheel. What it shows is its first child, by the size
/// that this has at any time.
/// </summary>
public sealed class UiScroll : UiClip
{
    private readonly ScrollMotion _motion;

    public UiScroll(GameObject parent, bool isSideways = false, string name = "")
        : base(parent, name)
    {
        IsSideways = isSideways;
        Add<TapArea>();
        Add<DragArea>();
        _motion = Add(new ScrollMotion(this));
    }

    public bool IsSideways { get; }

    /// <summary>From 0, where the bottom or left end shows, to 1. Beyond them while it is pulled over an end.</summary>
    public float Share
    {
        get => Way <= 0 ? (IsSideways ? 0 : 1) : IsSideways ? Offset / Way : 1 - Offset / Way;
        set => Offset = Math.Max(Way, 0) * (IsSideways ? value : 1 - value);
    }

    /// <summary>Units a second towards the end.</summary>
    public float Velocity => _motion.Velocity;

    /// <summary>Whether it is held or glides.</summary>
    public bool IsMoving => _motion.IsMoving;

    /// <summary>It shows another part; the value is <see cref="Share"/>.</summary>
    public Signal<float> Changed { get; } = new();

    /// <summary>How much longer the content is than the window.</summary>
    internal float Way =>
        Content is not { } content ? 0 : IsSideways ? content.Size.X - Size.X : content.Size.Y - Size.Y;

    /// <summary>Units from the top or left end.</summary>
    internal float Offset
    {
        get => Content is not { } content ? 0 : IsSideways ? -content.Position.X : content.Position.Y;
        set
        {
            if (Content is not { } content || value == Offset)
                return;
            content.Position = IsSideways ? content.Position with { X = -value } : content.Position with { Y = value };
            Changed.Emit(Share);
        }
    }

    private UiRect? Content => Children.Count > 0 ? Children[0] as UiRect : null;

    /// <summary>Scrolls by itself until it is there, or until the player takes hold of it.</summary>
    public Tween ScrollTo(float share, double seconds) => _motion.Lead(share, seconds);

    /// <summary>Ends a glide where it is.</summary>
    public void Stop() => _motion.Halt();

    protected internal override void OnChildrenChanged()
    {
        if (Content is not { } content)
            return;
        content.Pivot = ToStart(content.Pivot);
        content.AnchorMin = ToStart(content.AnchorMin);
        content.AnchorMax = ToStart(content.AnchorMax);
    }

    private Vector2 ToStart(Vector2 point) => IsSideways ? point with { X = 0 } : point with { Y = 1 };
}
