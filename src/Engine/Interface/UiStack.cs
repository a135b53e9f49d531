using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>
/// Places its children one after the other and is as long as they are; hidden ones take no room. It does so when a
/// child comes, goes or changes its size, and leaves them alone in between, so that they can be moved by tweens.
/// </summary>
public abstract class UiStack : UiRect
{
    private bool _isPlacing;

    private protected UiStack(GameObject parent, string name)
        : base(parent, name)
    {
    }

    public float Gap
    {
        get;
        set
        {
            field = value;
            OnChildrenChanged();
        }
    }

    /// <summary>Free room before the first and after the last child.</summary>
    public float Margin
    {
        get;
        set
        {
            field = value;
            OnChildrenChanged();
        }
    }

    protected internal override void OnChildrenChanged()
    {
        if (_isPlacing)
            return;
        _isPlacing = true;
        var end = Margin;
        foreach (var child in Children)
        {
            if (child is UiRect { IsOn: true } rect)
                end += Place(rect, end) + Gap;
        }

        SetLength(Math.Max(end - Gap, Margin) + Margin);
        _isPlacing = false;
    }

    /// <summary>Puts a child behind what is placed already and returns its length.</summary>
    private protected abstract float Place(UiRect child, float start);

    private protected abstract void SetLength(float length);
}
