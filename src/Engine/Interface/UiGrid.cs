using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Interface;

/// <summary>Children in the middle of equal cells, row by row from the top left. It is as large as its cells.</summary>
public sealed class UiGrid(GameObject parent, int columns, Vector2 cell, Vector2 gap = default) : UiRect(parent)
{
    private bool _isPlacing;

    protected internal override void OnChildrenChanged()
    {
        if (_isPlacing)
            return;
        _isPlacing = true;
        var count = 0;
        foreach (var child in Children)
        {
            if (child is not UiRect { IsOn: true } rect)
                continue;
            var place = new Vector2(count % columns, count / columns) * (cell + gap) + cell / 2;
            rect.Anchor = At.TopLeft;
            rect.Position = new Vector2(place.X, -place.Y) + (rect.Pivot - At.Middle) * rect.Size;
            count++;
        }

        var cells = new Vector2(Math.Min(count, columns), (count + columns - 1) / columns);
        Size = Vector2.Max(Vector2.Zero, cells * (cell + gap) - gap);
        _isPlacing = false;
    }
}
