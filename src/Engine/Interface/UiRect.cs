using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// A rectangle of the interface. Its anchors are shares of the parent's rectangle, from the bottom left; its
/// <see cref="GameObject.Position"/> leads from them to its pivot, the point about which it turns and grows.
/// </summary>
public class UiRect(GameObject parent, string name = "") : GameObject(parent, name)
{
    public Vector2 AnchorMin
    {
        get;
        set => Change(ref field, value);
    } = new(0.5f);

    public Vector2 AnchorMax
    {
        get;
        set => Change(ref field, value);
    } = new(0.5f);

    /// <summary>Ties the rectangle to one point of its parent; see <see cref="At"/>.</summary>
    public Vector2 Anchor
    {
        set => (AnchorMin, AnchorMax) = (value, value);
    }

    public Vector2 Pivot
    {
        get;
        set => Change(ref field, value);
    } = new(0.5f);

    /// <summary>What the size has more than the part of the parent between the anchors.</summary>
    public Vector2 Delta
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The size as it comes out. Set it after the anchors.</summary>
    public Vector2 Size
    {
        get => AnchorMin == AnchorMax ? Delta : Surround * (AnchorMax - AnchorMin) + Delta;
        set => Delta = AnchorMin == AnchorMax ? value : value - Surround * (AnchorMax - AnchorMin);
    }

    /// <summary>
    /// For sceneries and dark layers. Where the window is larger than a picture that may not turn, this is drawn beyond
    /// the picture, enlarged as far as it takes to cover the window.
    /// </summary>
    public bool CoversWindow { get; init; }

    /// <summary>The rectangle in its own units, whose origin is the pivot.</summary>
    public Box Box
    {
        get
        {
            var size = Size;
            return new Box(-size * Pivot, size * (Vector2.One - Pivot));
        }
    }

    protected internal override Vector2 LocalPlace => Parent is UiRect parent
        ? parent.Size * (AnchorMin + Pivot * (AnchorMax - AnchorMin) - parent.Pivot) + Position
        : Position;

    /// <summary>The size that the anchors are shares of.</summary>
    private protected virtual Vector2 Surround => (Parent as UiRect)?.Size ?? Vector2.Zero;

    public Tween SizeTo(Vector2 to, double seconds) => Start(TweenProperty.Size, new(to, 0, 0), seconds);

    /// <summary>Covers the parent, but for a margin on each side.</summary>
    public void Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        Delta = new(-left - right, -bottom - top);
        Position = new Vector2(left, bottom) * (Vector2.One - Pivot) - new Vector2(right, top) * Pivot;
    }

    protected internal override Vector4 Read(TweenProperty property) =>
        property == TweenProperty.Size ? new(Size, 0, 0) : base.Read(property);

    protected internal override void Write(TweenProperty property, Vector4 value)
    {
        if (property == TweenProperty.Size)
            Size = new(value.X, value.Y);
        else
            base.Write(property, value);
    }

    /// <summary>The rectangle was given another size or place by its own numbers.</summary>
    private protected virtual void OnReshaped() => Parent?.OnChildrenChanged();

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        OnReshaped();
    }
}
