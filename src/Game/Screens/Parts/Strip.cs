using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.App.Places;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>
/// Shows what the areas add to a place, each in a cell of one size, and follows as they come and go. The cells begin at
/// the strip's pivot and run along its length. Too many shrink a little, and then go on in a further line.
/// </summary>
public sealed class Strip : UiRect
{
    private const float LeastScale = 0.8f;
    private const double MoveTime = 0.3;

    private readonly IReadOnlyList<Addition> _additions;
    private readonly UiRect?[] _cells;
    private readonly Vector2 _cell;
    private readonly bool _isUpright;
    private readonly bool _stands;

    /// <param name="parent">What it stands on.</param>
    /// <param name="additions">What may be shown.</param>
    /// <param name="cell">The room that each has, with its gap.</param>
    /// <param name="length">The room that all have.</param>
    /// <param name="isUpright">A column and not a row.</param>
    /// <param name="pivot">The corner, or the middle of an edge, that stays where it is.</param>
    public Strip(
        GameObject parent, IReadOnlyList<Addition> additions, Vector2 cell, float length, bool isUpright, Vector2 pivot)
        : base(parent)
    {
        (_additions, _cell, _isUpright) = (additions, cell, isUpright);
        _cells = new UiRect?[additions.Count];
        Size = isUpright ? cell with { Y = length } : cell with { X = length };
        Pivot = pivot;
        Follow();
        _stands = true;
        if (additions.Count > 0)
            Add(new Watcher(Follow));
    }

    private void Follow()
    {
        var hasChanged = false;
        for (var i = 0; i < _cells.Length; i++)
        {
            if (_additions[i].IsShown() == _cells[i] is not null)
                continue;
            hasChanged = true;
            _cells[i]?.Destroy();
            _cells[i] = _cells[i] is null ? Build(_additions[i]) : null;
        }

        if (hasChanged)
            Arrange([.. _cells.OfType<UiRect>()]);
    }

    private UiRect Build(Addition addition)
    {
        var cell = new UiRect(this, "Cell") { Anchor = Pivot, Size = _cell, Scale = default };
        addition.Build(cell);
        return cell;
    }

    private void Arrange(UiRect[] cells)
    {
        var room = _isUpright ? Size.Y / _cell.Y : Size.X / _cell.X;
        var lines = (int)MathF.Ceiling(cells.Length / MathF.Max(1, MathF.Floor(room / LeastScale)));
        var inLine = (int)MathF.Ceiling(cells.Length / MathF.Max(1, lines));
        var scale = MathF.Min(1, room / inLine);
        var grid = _isUpright ? new Vector2(lines, inLine) : new(inLine, lines);
        for (var i = 0; i < cells.Length; i++)
        {
            var (line, along) = Math.DivRem(i, inLine);
            // a column reads downwards and a row rightwards; further lines lie inwards
            var index = _isUpright
                ? new Vector2(Pivot.X > 0.5f ? lines - 1 - line : line, inLine - 1 - along)
                : new Vector2(along, Pivot.Y < 0.5f ? line : lines - 1 - line);
            Put(cells[i], (index + new Vector2(0.5f) - grid * Pivot) * _cell * scale, scale);
        }
    }

    private void Put(UiRect cell, Vector2 place, float scale)
    {
        if (!_stands || cell.Scale == default)
            (cell.Position, cell.Scale) = (place, new(_stands ? 0.01f : scale));
        if (!_stands)
            return;
        cell.MoveTo(place, MoveTime).SetEase(Ease.OutCubic);
        cell.ScaleTo(scale, MoveTime).SetEase(Ease.OutBack);
    }
}
