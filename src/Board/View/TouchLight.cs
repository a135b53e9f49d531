using System.Numerics;
using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>A band of light between powers that touch: tapped, they go off together.</summary>
internal sealed class TouchLight(GameObject parent, BoardGrid grid) : GameObject(parent)
{
    // the pieces have fallen to their places by then
    private const double AppearsAfter = 0.45;

    private static readonly Colour Gold = Colour.Hex("#FFB63C");

    private readonly Sprite _glow = parent.Host.Assets.SpriteOrBlank("effects/glow");
    private readonly Sprite _beam = parent.Host.Assets.SpriteOrBlank("effects/beam");
    private readonly List<(Vector2 From, Vector2 To)> _bands = [];
    private double _start;

    /// <summary>Looks for touching powers anew.</summary>
    public void Refresh()
    {
        var count = _bands.Count;
        _bands.Clear();
        foreach (var cell in grid.UsableCells)
        {
            Join(cell, Direction.Right);
            Join(cell, Direction.Down);
        }

        if (_bands.Count != count)
            _start = Host.Clock.Game + AppearsAfter;
    }

    public void Clear() => _bands.Clear();

    protected override void Draw(Painter painter)
    {
        var time = (float)(Host.Clock.Game - _start);
        if (time <= 0 || _bands.Count == 0)
            return;
        var seen = Math.Min(1, time / 0.3f) * (0.75f + 0.25f * MathF.Sin(time * 4));
        var band = painter.Shade(Gold.WithAlpha(0.8f * seen), isLight: true);
        var halo = painter.Shade(Gold.WithAlpha(0.4f * seen), isLight: true);
        foreach (var (from, to) in _bands)
        {
            painter.Turned(_glow, from, 1.9f / _glow.Size.X, 0, halo);
            painter.Turned(_glow, to, 1.9f / _glow.Size.X, 0, halo);
            Beam.Draw(painter, _beam, from, to, 1.1f, band, band);
        }
    }

    private void Join(BlockManager cell, Direction side)
    {
        if (cell.HasPower && cell[side] is { HasPower: true } next && cell.Wire(side) is null)
            _bands.Add((grid.PlaceOf(cell), grid.PlaceOf(next)));
    }
}
