using Marrowbloom.Board.Model;
using Marrowbloom.Engine.Assets;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Board.View;

/// <summary>
/// The dusk over the board while an element has its great moment. It lasts as long as anybody asks for it.
/// </summary>
internal sealed class DimLayer(GameObject parent, BoardGrid grid) : GameObject(parent)
{
    private const double FadeTime = 0.25;

    private static readonly Colour Dusk = Colour.Hex("#2A0F3A");

    private readonly Sprite _cell = parent.Host.Assets.SpriteOrBlank("board/cell");
    private double _start;
    private double _end;

    public void Dim(double seconds)
    {
        var now = Host.Clock.Game;
        if (now >= _end + FadeTime)
            _start = now;
        _end = Math.Max(_end, now + seconds);
    }

    protected override void Draw(Painter painter)
    {
        var now = Host.Clock.Game;
        var depth = (float)Math.Min(1, Math.Min(now - _start, _end + FadeTime - now) / FadeTime);
        if (_end == 0 || depth <= 0)
            return;
        var shade = painter.Shade(Dusk.WithAlpha(0.65f * depth));
        foreach (var cell in grid.UsableCells)
            painter.Turned(_cell, grid.PlaceOf(cell), 1 / SpriteObject.PictureUnits, 0, shade);
    }
}
