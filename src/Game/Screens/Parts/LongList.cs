using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>A list to scroll that makes only the rows in view, however many it has.</summary>
public sealed class LongList : UiRect
{
    private readonly UiScroll _scroll;
    private readonly UiRect _content;
    private readonly Dictionary<int, UiRect> _rows = [];
    private readonly Action<UiRect, int> _build;
    private readonly int _count;
    private readonly float _step;

    /// <param name="parent">What it stands on.</param>
    /// <param name="size">What is seen of it.</param>
    /// <param name="count">How many rows it has.</param>
    /// <param name="step">From one row to the next.</param>
    /// <param name="build">Fills the row of an index, each time it comes into view.</param>
    /// <param name="isSideways">The rows stand side by side.</param>
    public LongList(
        GameObject parent, Vector2 size, int count, float step, Action<UiRect, int> build, bool isSideways = false)
        : base(parent)
    {
        (Size, _count, _step, _build) = (size, count, step, build);
        _scroll = new UiScroll(this, isSideways) { Size = size };
        _content =
            new UiRect(_scroll) { Size = isSideways ? size with { X = count * step } : size with { Y = count * step } };
        _scroll.Changed.Connect(this, _ => Follow());
        Follow();
    }

    /// <summary>Shows more or less at once. The rows stay where they are, as far as the list's end lets them.</summary>
    public void Resize(Vector2 size)
    {
        Size = _scroll.Size = size;
        _scroll.Share = Math.Clamp(_scroll.Share, 0, 1);
        Follow();
    }

    /// <summary>The row of an index, if it is in view.</summary>
    public UiRect? RowAt(int index) => _rows.GetValueOrDefault(index);

    /// <summary>Scrolls from the start just far enough that this row is seen whole.</summary>
    public void Reveal(int index)
    {
        var length = _scroll.IsSideways ? Size.X : Size.Y;
        var (needed, way) = ((index + 1) * _step - length, _count * _step - length);
        if (needed > 0)
            _scroll.Share = _scroll.IsSideways ? needed / way : 1 - needed / way;
    }

    private void Follow()
    {
        var (start, length) = _scroll.IsSideways ? (-_content.Position.X, Size.X) : (_content.Position.Y, Size.Y);
        var (first, last) = (Math.Max(0, (int)(start / _step)), Math.Min(_count - 1, (int)((start + length) / _step)));
        foreach (var (index, row) in _rows)
        {
            if ((index < first || index > last) && _rows.Remove(index))
                row.Destroy();
        }

        for (var index = first; index <= last; index++)
        {
            if (!_rows.ContainsKey(index))
                _build(_rows[index] = AddRow((index + 0.5f) * _step), index);
        }
    }

    private UiRect AddRow(float middle) => _scroll.IsSideways
        ? new UiRect(_content, "Row") { Size = Size with { X = _step } }.Place(At.Left, middle)
        : new UiRect(_content, "Row") { Size = Size with { Y = _step } }.Place(At.Top, 0, -middle);
}
